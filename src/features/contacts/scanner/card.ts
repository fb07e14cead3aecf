import type { ContactInput } from '@/core/api/fields'
import { mapEmailAddressesToArray, mapPhoneNumbersToArray } from '@/records/kit/communication'
import type { Telephone } from '@/records/types/common'
import type { CardSide, CardValues, MergeTarget, ScannedContact } from './types'

/** What the front says holds; the back fills the gaps. Of numbers and addresses the first of a kind is the one shown. */
export const mergeSides = (front: CardSide, back: CardSide): CardSide => ({
  contact: {
    first_name: front.contact.first_name || back.contact.first_name,
    last_name: front.contact.last_name || back.contact.last_name,
    website: front.contact.website || back.contact.website,
    telephones: [...front.contact.telephones, ...back.contact.telephones],
    emails: [...(front.contact.emails ?? []), ...(back.contact.emails ?? [])],
  },
  companyName: front.companyName || back.companyName,
  jobPosition: front.jobPosition || back.jobPosition,
  suspiciousFields: { ...back.suspiciousFields, ...front.suspiciousFields },
})

export function toCardValues({ contact, companyName, jobPosition }: CardSide): CardValues {
  const numberOf = (kind: Telephone['type']) => contact.telephones.find(({ type }) => type === kind)?.number ?? ''
  return {
    first_name: contact.first_name ?? '',
    last_name: contact.last_name ?? '',
    companyName: companyName ?? '',
    jobPosition: jobPosition ?? '',
    email: contact.emails?.[0]?.email ?? '',
    phone: numberOf('phone'),
    mobile: numberOf('mobile'),
    fax: numberOf('fax'),
    website: contact.website ?? '',
  }
}

const filled = (text: string) => text.trim() || undefined

export function toVerifiedContact(values: CardValues): ScannedContact {
  const email = filled(values.email)
  return {
    first_name: filled(values.first_name),
    last_name: filled(values.last_name),
    website: filled(values.website),
    telephones: mapPhoneNumbersToArray({
      phone: filled(values.phone),
      mobile: filled(values.mobile),
      fax: filled(values.fax),
    }),
    emails: email ? [{ type: 'primary', email }] : undefined,
  }
}

/** With all that is empty, which clears what an earlier try has sent. */
export const toNewContact = (card: ScannedContact): ContactInput => ({
  first_name: card.first_name ?? null,
  last_name: card.last_name,
  website: card.website ?? null,
  telephones: card.telephones,
  emails: card.emails ?? [],
})

const digitsOf = (number: string) => number.replace(/\D/g, '')

/**
 * The card's number or address takes the place of the one of its type that the contact's detail shows, and all others
 * stay. One that the contact has already replaces nothing: it would stand there twice, at the cost of another. What the
 * card doesn't say stays too.
 */
export function toMergedContact(existing: MergeTarget, card: ScannedContact) {
  const telephones = existing.telephones ?? []
  const emails = existing.emails ?? []
  const newNumbers = card.telephones.filter(
    ({ type, number }) =>
      !telephones.some((known) => known.type === type && digitsOf(known.number) === digitsOf(number)),
  )
  const newEmails = (card.emails ?? []).filter(
    ({ type, email }) => !emails.some((known) => known.type === type && known.email === email),
  )
  return {
    id: existing.id,
    first_name: card.first_name ?? existing.first_name,
    last_name: card.last_name ?? existing.last_name,
    website: card.website ?? existing.website,
    telephones: mapPhoneNumbersToArray(
      Object.fromEntries(newNumbers.map(({ type, number }) => [type, number])),
      telephones,
    ),
    emails: mapEmailAddressesToArray(Object.fromEntries(newEmails.map(({ type, email }) => [type, email])), emails),
  }
}

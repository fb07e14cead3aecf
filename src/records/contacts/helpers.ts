/*
 * Turns the values of the contact form into a request body, and finds a contact's link with a
 * company, the name to show and the country of an identification number. The mapping serves adding
 * as well as updating, where the values before and after an edit both pass through it to find what
 * has changed. Equal values therefore have to give equal bodies.
 */
import type { ContactInput, EveryField } from '@/core/api/fields'
import { dateToAPIDate } from '@/localisation/dates'
import { isUnknown } from '@/records/contacts/gender'
import type { ContactFormValues } from '@/records/contacts/types'
import { findIdentificationCountry, formatAddressValues } from '@/records/kit/addresses'
import { mapEmailAddressesToArray, mapPhoneNumbersToArray } from '@/records/kit/communication'
import { customFieldsBody } from '@/records/kit/customFields'
import type { AddressEntry } from '@/records/types/common'
import type { Contact } from '@/records/types/people'

/** The values of the contact form as the service takes them. */
export function mapContact(values: ContactFormValues): EveryField<ContactInput> {
  // Empty text such as an iban of '' goes out as null, but an empty language becomes undefined.
  // For gender only 'unknown' turns into null, and undefined stays undefined.
  const { mobile, phone, fax, gender, language, customFields } = values
  return {
    first_name: values.first_name || null,
    last_name: values.last_name,
    website: values.website || null,
    iban: values.iban || null,
    bic: values.bic || null,
    remarks: values.remarks || null,
    national_identification_number: values.national_identification_number || null,
    language: language || undefined,
    tags: values.tags ?? [],
    addresses: formatAddressValues(values.addresses),
    gender: isUnknown(gender) ? null : gender,
    telephones: mapPhoneNumbersToArray({ mobile, phone, fax }, values.telephones),
    emails: mapEmailAddressesToArray({ primary: values.primary_email }, values.emails),
    custom_fields: customFieldsBody(customFields),
    birthdate: dateToAPIDate(values.birthdate) || null,
  }
}

/** A contact may work for several companies, with another function at each. */
export const linkTo = (companyId: string, contact: Contact | undefined) =>
  contact?.companies?.find(({ company }) => company.id === companyId)

/**
 * Wide enough for form values and stored contacts alike, so either part may be missing or null.
 */
interface Name {
  readonly first_name?: string | null
  readonly last_name?: string | null
}

/**
 * Empty parts are dropped before joining, so a last name alone gives 'Lee' without a space in
 * front. With no part left the result is undefined and not an empty string.
 */
export const concatenateContactName = ({ first_name, last_name }: Name): string | undefined =>
  [first_name, last_name].filter(Boolean).join(' ') || undefined

/** The country whose identification number a contact with these addresses has, or false. */
export const shouldShowNationalIdentificationNumber = (addresses?: readonly AddressEntry[] | null) =>
  findIdentificationCountry(addresses, ['IT', 'ES', 'NL'])

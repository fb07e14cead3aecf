import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { withLine } from '@/core/errors'
import { all, call, type Flow, put, select } from '@/core/kit/flow'
import { attempt } from '@/core/kit/onRequest'
import { type Failed, isFailed } from '@/core/kit/result'
import { translate } from '@/localisation/translate'
import { selectCompaniesById } from '@/records/companies/selectors'
import { actionCreators } from '@/records/contacts/actions'
import type { CompanyEntry, LinkChange } from '@/records/contacts/types'
import type { Contact } from '@/records/types/people'

// The links between contacts and companies, from whichever side they are made. A step throws when it fails, and stores
// its success at once: what is done stays done when another link of the same save fails.

export function* link(contactId: string, company: CompanyEntry): Flow {
  const { id: company_id, position, decision_maker } = company
  const fields = { id: contactId, company_id, position: position || undefined, decision_maker }
  yield* call(api.contacts.linkToCompany, fields)
  const request = { newLinkedCompanies: [company], contactId }
  yield* put(actionCreators.linkContactToCompany.success({ companyIds: [company_id], contactId }, request))
}

function* unlink(contactId: string, company_id: string): Flow {
  yield* call(api.contacts.unlinkFromCompany, { id: contactId, company_id })
  yield* put(actionCreators.unlinkContactFromCompany.success({ companyIds: [company_id], contactId }))
}

/** The contact as the service has it now. A list's copy may be old, and lacks the links. */
export function* readContact(id: string): Flow<Contact> {
  const { data: contact } = yield* call(api.contacts.info, { id })
  // Such as the empty answer of something in between, which would pass for a contact without anything in it.
  if (contact?.id !== id) throw new ApiError('contacts.info')
  return contact
}

/**
 * Does what the service hasn't got yet: a former try, or somebody else, may have done it. A link can't be given another
 * function: it is undone and made anew, and the former one comes back when that fails.
 */
export function* changeLink(contact: Contact, { isRemoved, ...wanted }: LinkChange): Flow {
  const links = (contact.companies ?? []).filter(({ company }) => company.id === wanted.id)
  const [former] = links
  const isAsWanted = (position?: string | null) => (position || null) === (wanted.position || null)
  const isKept = wanted.position === undefined || links.every(({ position }) => isAsWanted(position))
  if (isRemoved ? !former : former && isKept) return
  try {
    if (former) yield* unlink(contact.id, wanted.id)
    if (!isRemoved) yield* link(contact.id, { ...wanted, ...(former && { decision_maker: former.decision_maker }) })
  } catch (error) {
    if (isRemoved || !former) throw error
    if (!isFailed(yield* attempt(link(contact.id, { ...former, id: wanted.id })))) throw error
    const name = (yield* select(selectCompaniesById)).get(wanted.id)?.name ?? translate('company.company')
    throw withLine(translate('alert.link_lost', { name }), error)
  }
}

export function* changeLinks(contactId: string, changes: readonly LinkChange[] = []): Flow<Failed | undefined> {
  if (changes.length === 0) return undefined
  const read = yield* attempt(readContact(contactId))
  return isFailed(read) ? read : yield* sideBySide(changes.map((change) => changeLink(read.value, change)))
}

/** Runs the steps side by side, each to its end, and gives the first failure. */
export function* sideBySide(steps: readonly Flow<Failed | void>[]): Flow<Failed | undefined> {
  return (yield* all(steps.map((step) => attempt(step)))).find(isFailed)
}

import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { attempt } from '@/core/kit/onRequest'
import { type Failed, isFailed } from '@/core/kit/result'
import { actionCreators } from '@/records/contacts/actions'
import { linkBody, linkTo } from '@/records/contacts/helpers'
import type { CompanyEntry } from '@/records/contacts/types'
import type { Contact } from '@/records/types/people'

// The links between contacts and companies, from whichever side they are made. A step throws when it fails, and stores
// its success at once: what is done stays done when another link of the same save fails.

export function* link(contactId: string, company: CompanyEntry): Flow {
  yield* call(api.contacts.linkToCompany, linkBody(contactId, company))
  const request = { newLinkedCompanies: [company], contactId }
  yield* put(actionCreators.linkContactToCompany.success({ companyIds: [company.id], contactId }, request))
}

/** The contact as the service has it now. A list's copy may be old, and lacks the links. */
export function* readContact(id: string): Flow<Contact> {
  const { data: contact } = yield* call(api.contacts.info, { id })
  // Such as the empty answer of something in between, which would pass for a contact without anything in it.
  if (contact?.id !== id) throw new ApiError('contacts.info')
  return contact
}

/** A link takes the place of the one that there is, so it has to bring along what that one holds. */
export function keepingLink(contact: Contact, company: CompanyEntry): CompanyEntry {
  const former = linkTo(company.id, contact)
  if (!former) return company
  return { id: company.id, position: company.position || former.position, decision_maker: former.decision_maker }
}

/** For a contact who may be linked already without the app knowing it. */
export function* linkOrKeep(contactId: string, company: CompanyEntry): Flow {
  yield* link(contactId, keepingLink(yield* readContact(contactId), company))
}

export function* unlink(contactId: string, company: CompanyEntry): Flow {
  try {
    yield* call(api.contacts.unlinkFromCompany, linkBody(contactId, company))
  } catch (error) {
    if (!(yield* isGone(contactId, company))) throw error
  }
  yield* put(actionCreators.unlinkContactFromCompany.success({ companyIds: [company.id], contactId }))
}

/** The service refuses to undo a link that isn't there: after a lost reply, every further try would fail. */
function* isGone(contactId: string, { id }: CompanyEntry): Flow<boolean> {
  const outcome = yield* attempt(call(api.contacts.info, { id: contactId }))
  return 'value' in outcome && outcome.value.data.companies?.every(({ company }) => company.id !== id) === true
}

/** Runs the steps side by side, each to its end, and gives the first failure. */
export function* sideBySide(steps: readonly Flow[]): Flow<Failed | undefined> {
  return (yield* all(steps.map((step) => attempt(step)))).find(isFailed)
}

import { api } from '@/core/api/api'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { attempt } from '@/core/kit/onRequest'
import { type Failed, isFailed } from '@/core/kit/result'
import { actionCreators } from '@/records/contacts/actions'
import { linkBody } from '@/records/contacts/helpers'
import type { CompanyEntry } from '@/records/contacts/types'

// The links between contacts and companies, from whichever side they are made. A step throws when it fails, and stores
// its success at once: what is done stays done when another link of the same save fails.

export function* link(contactId: string, company: CompanyEntry): Flow {
  yield* call(api.contacts.linkToCompany, linkBody(contactId, company))
  const request = { newLinkedCompanies: [company], contactId }
  yield* put(actionCreators.linkContactToCompany.success({ companyIds: [company.id], contactId }, request))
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

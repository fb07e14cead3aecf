import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { api } from '@/core/api/api'
import { withLine } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { attempt, onRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import { type Failed, isFailed, type Result } from '@/core/kit/result'
import { translate } from '@/localisation/translate'
import { selectCompaniesById } from '@/records/companies/selectors'
import { actionCreators, type SaveContact, type UpdateContact } from '@/records/contacts/actions'
import { handleFetchContact } from '@/records/contacts/flow'
import {
  concatenateContactName,
  findAlreadyLinkedCompaniesWithNewPosition,
  findNewLinkedCompanies,
  findUnlinkedCompanies,
  mapContact,
} from '@/records/contacts/helpers'
import { link, linkOrKeep, sideBySide, unlink } from '@/records/contacts/links'
import type { CompanyEntry, ContactFormValues } from '@/records/contacts/types'
import { partlyAdded, sendChanges, writeRecord, type Written } from '@/records/kit/writeRecord'

export function* watchContactFlow(): Flow {
  yield* onRequest(actionCreators.addContact, handleSaveContactFlow)
  yield* onRequest(actionCreators.updateContact, updateContactFlow)
  yield* onRequest(actionCreators.deleteContact, function* ({ id }) {
    yield* call(api.contacts.delete, { id })
    return id
  })
  yield* onRequest(actionCreators.linkContactToCompany, function* ({ newLinkedCompanies: companies, contactId }) {
    const failure = yield* sideBySide(companies.map((company) => linkOrKeep(contactId, company)))
    return failure ?? { companyIds: toIds(companies), contactId }
  })
  yield* onRequest(actionCreators.unlinkContactFromCompany, function* ({ unlinkedCompanies: companies, contactId }) {
    const failure = yield* sideBySide(companies.map((company) => unlink(contactId, company)))
    return failure ?? { companyIds: toIds(companies), contactId }
  })
}

interface Made extends Written {
  /** The links that the service holds by now, by company. */
  links?: Map<string, CompanyEntry>
}

function* handleSaveContactFlow({ contact }: SaveContact, made: Made): Flow<Result<{ id: string }>> {
  const id = yield* writeRecord(api.contacts, mapContact(contact), made)
  const failure = yield* updateLinkedCompaniesFlow(id, contact, (made.links ??= new Map()))
  if (failure) return partlyAdded(concatenateContactName(contact), failure)
  yield* put(track(EVENTS.CONTACT.ADDED, SOURCES.CONTACT.FORM))
  return { id }
}

function* updateContactFlow({ contact, before }: UpdateContact, made: Made): Flow<Failed | void> {
  made.links ??= new Map(before.companies?.map((company) => [company.id, company]))
  yield* sendChanges(api.contacts, { ...mapContact(contact), id: contact.id }, made, mapContact(before))
  const failure = yield* updateLinkedCompaniesFlow(contact.id, contact, made.links)
  if (failure) return failure
  // Waited for, so that the form doesn't close onto the values that it has just changed.
  yield* handleFetchContact({ payload: contact.id })
  yield* put(track(EVENTS.CONTACT.EDITED, SOURCES.CONTACT.FORM))
}

function* updateLinkedCompaniesFlow(
  contactId: string,
  { companies }: ContactFormValues,
  links: Map<string, CompanyEntry>,
): Flow<Failed | undefined> {
  const before = [...links.values()]
  return yield* sideBySide([
    ...findUnlinkedCompanies(before, companies).map(function* (company) {
      yield* unlink(contactId, company)
      links.delete(company.id)
    }),
    ...findAlreadyLinkedCompaniesWithNewPosition(before, companies).map((company) =>
      changeFunction(contactId, company, links),
    ),
    ...findNewLinkedCompanies(before, companies).map(function* (company) {
      yield* link(contactId, company)
      links.set(company.id, company)
    }),
  ])
}

/** The service can't do that: the link is undone and made anew. When either fails, the former link comes back. */
function* changeFunction(contactId: string, company: CompanyEntry, links: Map<string, CompanyEntry>): Flow {
  const former = links.get(company.id) ?? company
  try {
    yield* unlink(contactId, company)
    yield* link(contactId, company)
    links.set(company.id, company)
  } catch (error) {
    if (!isFailed(yield* attempt(link(contactId, former)))) throw error
    links.delete(company.id)
    const name = (yield* select(selectCompaniesById)).get(company.id)?.name ?? translate('company.company')
    throw withLine(translate('alert.link_lost', { name }), error)
  }
}

/*
 * Carries out the requests that change contacts and their links with companies. Adding and
 * updating write the contact first and its links after that, because a link needs the contact's
 * id. The `made` of a form goes along to the writing of the record, so that a retry can build on
 * what exists. A failure of the links comes back as a value and becomes the outcome of the
 * request.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import type { Failed, Result } from '@/core/kit/result'
import { actionCreators, type SaveContact, type UpdateContact } from '@/records/contacts/actions'
import { handleFetchContact } from '@/records/contacts/flow'
import { concatenateContactName, mapContact } from '@/records/contacts/helpers'
import { changeLinks } from '@/records/contacts/links'
import { partlyAdded, sendChanges, writeRecord, type Written } from '@/records/kit/writeRecord'

export function* watchContactFlow(): Flow {
  yield* onRequest(actionCreators.addContact, handleSaveContactFlow)
  yield* onRequest(actionCreators.updateContact, updateContactFlow)
  yield* onRequest(actionCreators.deleteContact, function* ({ id }) {
    yield* call(api.contacts.delete, { id })
    return id
  })
  yield* onRequest(actionCreators.linkContactToCompany, function* ({ newLinkedCompanies: companies, contactId }) {
    const failure = yield* changeLinks(contactId, companies)
    return failure ?? { companyIds: toIds(companies), contactId }
  })
  yield* onRequest(actionCreators.unlinkContactFromCompany, function* ({ unlinkedCompanies: companies, contactId }) {
    const failure = yield* changeLinks(
      contactId,
      companies.map(({ id }) => ({ id, isRemoved: true })),
    )
    return failure ?? { companyIds: toIds(companies), contactId }
  })
}

/**
 * If a link fails, the contact itself exists already, so the failure is wrapped with the contact's
 * name to say so. The event is sent only after the links have succeeded too, so a failed try isn't
 * counted as an added contact.
 */
function* handleSaveContactFlow({ contact }: SaveContact, made: Written): Flow<Result<{ id: string }>> {
  const id = yield* writeRecord(api.contacts, mapContact(contact), made)
  const failure = yield* changeLinks(id, contact.links)
  if (failure) return partlyAdded(concatenateContactName(contact), failure)
  yield* put(track(EVENTS.CONTACT.ADDED, SOURCES.CONTACT.FORM))
  return { id }
}

function* updateContactFlow({ contact, before }: UpdateContact, made: Written): Flow<Failed | void> {
  const { id } = contact
  // The earlier values go through the same mapping, so that both sides have the same shape when
  // compared. The mapping gives no id, hence it is added here.
  yield* sendChanges(api.contacts, { ...mapContact(contact), id }, made, mapContact(before))
  const failure = yield* changeLinks(id, contact.links)
  if (failure) return failure
  // Waited for, so that the form doesn't close onto the values that it has just changed.
  yield* handleFetchContact({ payload: id })
  // The outcome of the reload isn't looked at: the changes are saved by then, so a failed reload
  // doesn't make the save fail.
  yield* put(track(EVENTS.CONTACT.EDITED, SOURCES.CONTACT.FORM))
}

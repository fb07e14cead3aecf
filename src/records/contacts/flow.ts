import { api } from '@/core/api/api'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onLoad, perform } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toIds, toList } from '@/core/kit/records'
import type { Failed, Request, Result } from '@/core/kit/result'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators, type ContactsQuery } from '@/records/contacts/actions'
import { readContact } from '@/records/contacts/links'
import { requestAreasOf } from '@/records/areas/flow'
import { fetchCustomFieldDetails } from '@/records/kit/customFields'
import type { Contact } from '@/records/types/people'

const selectShowsAreas = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.CONTACT_AREA_LEVEL_TWO)

/** Requests for different contacts leave each other alone: screens that ask at the same time each get their own. */
export function* watchContactFetches(): Flow {
  yield* onLoad(actionCreators.fetchContact, loadContact)
  yield* onLoad(actionCreators.fetchContacts, listContacts)
  yield* onLoad(actionCreators.fetchLinkedContacts, function* ({ companyId, page }) {
    return { companyId, page, contacts: yield* listContacts({ filter: { company_id: companyId }, page }) }
  })
}

/** Stores the contact of an id, and gives it back. What it points to is asked for, and comes in its own time. */
export function* handleFetchContact({ payload: id }: Request<string>): Flow<Result<{ contact: Contact }>> {
  const outcome = yield* perform(actionCreators.fetchContact, id, loadContact(id))
  return 'error' in outcome ? outcome : { contact: outcome.value }
}

/** Stores the contacts that the query finds, and gives them back. */
export function* handleFetchContactList({
  payload,
}: Request<ContactsQuery | void>): Flow<Result<{ contacts: readonly Contact[] }>> {
  const query = payload ?? {}
  const outcome = yield* perform(actionCreators.fetchContacts, query, listContacts(query))
  return 'error' in outcome ? outcome : { contacts: toList(outcome.value) }
}

/** The same as a page of a list. */
export function* fetchContactIds(payload: ContactsQuery): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchContactList({ payload })
  return 'error' in result ? result : toIds(result.contacts)
}

function* loadContact(id: string): Flow<Contact> {
  const contact = yield* readContact(id)
  if (contact.custom_fields)
    yield* put(fetchCustomFieldDetails({ fields: contact.custom_fields, entityId: id, context: 'contact' }))
  if (contact.companies?.length)
    yield* put(
      companies.fetchCompanies.request({ filter: { ids: contact.companies.map(({ company }) => company.id) } }),
    )
  if (yield* select(selectShowsAreas)) yield* requestAreasOf(contact.addresses)
  return contact
}

function* listContacts(query: ContactsQuery): Flow<readonly Contact[]> {
  const { data } = yield* call(api.contacts.list, { ...query, page: { size: PAGE_SIZE, ...query.page } })
  return data ?? []
}

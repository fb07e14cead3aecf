import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toIds } from '@/core/kit/records'
import type { Failed, Request, Result } from '@/core/kit/result'
import { actionCreators, type ContactsQuery } from '@/records/contacts/actions'
import type { Contact } from '@/records/types/people'

/**
 * Every request runs to its end: screens that ask for contacts by their ids at the same time would otherwise take the
 * names from each other.
 */
export function* watchContactLists(): Flow {
  yield* onEvery(actionCreators.fetchContacts.request, handleFetchContactList)
}

/** Stores the contacts that the query finds, and gives them back. */
export function* handleFetchContactList({
  payload,
}: Request<ContactsQuery | void>): Flow<Result<{ contacts: readonly Contact[] }>> {
  try {
    const { data } = yield* call(api.contacts.list, { ...payload, page: { size: PAGE_SIZE, ...payload?.page } })
    const contacts = data ?? []
    yield* put(actionCreators.fetchContacts.success(contacts, payload ?? {}))
    return { contacts }
  } catch (error) {
    yield* put(actionCreators.fetchContacts.failure(error))
    return { error }
  }
}

/** The same as a page of a list. */
export function* fetchContactIds(payload: ContactsQuery): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchContactList({ payload })
  return 'error' in result ? result : toIds(result.contacts)
}

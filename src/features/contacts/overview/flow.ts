/*
 * Ties page requests of the contacts search to fetchContactIds, which the onPageRequest helper is
 * given to run.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { actionCreators } from '@/features/contacts/overview/actions'
import { fetchContactIds } from '@/records/contacts/flow'

export function* watchContactsOverviewSearch(): Flow {
  yield* onPageRequest(actionCreators.searchContacts, fetchContactIds)
}

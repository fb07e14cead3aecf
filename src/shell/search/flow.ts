import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { Payload } from '@/core/kit/actions'
import { type Flow, put, select } from '@/core/kit/flow'
import { onAppear, onEvery } from '@/core/kit/listen'
import { createQuery, type ListRequest } from '@/core/kit/pagedList'
import { toIds } from '@/core/kit/records'
import { ROUTES } from '@/core/navigation/routes'
import { handleFetchCompaniesList } from '@/records/companies/flow'
import { handleFetchContactList } from '@/records/contacts/flow'
import { actionCreators } from '@/shell/search/actions'
import { selectSearchTerm } from '@/shell/search/selectors'

/** Searches may overlap: each answer is filed under its own request, and the slice drops what nobody waits for. */
export function* watchSearchFlow(): Flow {
  yield* onEvery(actionCreators.searchContactsRequest, handleSearchContacts)
  yield* onEvery(actionCreators.searchCompaniesRequest, handleSearchCompanies)
}

/** The search tab comes into view, also by the way back from a record that was found. */
export function* watchMenu(): Flow {
  yield* onAppear(ROUTES.TABS_SEARCH, trackSearch)
  yield* onAppear(ROUTES.TABS_SEARCH, fetchSearchFlow)
}

function* handleSearchContacts({ payload }: Payload<ListRequest | void>): Flow {
  const query = payload ?? {}
  const result = yield* handleFetchContactList({ payload: query })
  if ('error' in result) yield* put(actionCreators.searchContactsFailure(result.error, query))
  else yield* put(actionCreators.searchContactsSuccess(toIds(result.contacts), query))
}

function* handleSearchCompanies({ payload }: Payload<ListRequest | void>): Flow {
  const query = payload ?? {}
  const result = yield* handleFetchCompaniesList({ payload: query })
  if ('error' in result) yield* put(actionCreators.searchCompaniesFailure(result.error, query))
  else yield* put(actionCreators.searchCompaniesSuccess(toIds(result.companies), query))
}

function* trackSearch(): Flow {
  yield* put(track(EVENTS.TAB_BAR.OPEN_SEARCH, SOURCES.TAB_BAR))
}

function* fetchSearchFlow(): Flow {
  const query = createQuery(yield* select(selectSearchTerm))
  yield* put(actionCreators.searchContactsRequest(query))
  yield* put(actionCreators.searchCompaniesRequest(query))
}

/*
 * Connects the search to the service and to the screen's appearing. Page requests for either list
 * go to the fetcher of that kind of record, which yields ids. When the search tab appears, the
 * opening is tracked and both lists are asked for anew.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { type Flow, put, select } from '@/core/kit/flow'
import { onAppear, onShow } from '@/core/kit/listen'
import { onPageRequest } from '@/core/kit/onRequest'
import { forPage } from '@/core/kit/pagedListSelectors'
import { ROUTES } from '@/core/navigation/routes'
import { fetchCompanyIds } from '@/records/companies/flow'
import { fetchContactIds } from '@/records/contacts/flow'
import { actionCreators } from '@/shell/search/actions'
import { tabLists } from '@/shell/search/selectors'

export function* watchSearchFlow(): Flow {
  yield* onPageRequest(actionCreators.searchContacts, fetchContactIds)
  yield* onPageRequest(actionCreators.searchCompanies, fetchCompanyIds)
}

/** The search tab comes into view, also by the way back from a record that was found. */
export function* watchMenu(): Flow {
  yield* onAppear(ROUTES.TABS_SEARCH, trackSearch)
  yield* onShow(ROUTES.TABS_SEARCH, fetchSearchFlow)
}

function* trackSearch(): Flow {
  yield* put(track(EVENTS.TAB_BAR.OPEN_SEARCH, SOURCES.TAB_BAR))
}

/** Both tabs again, with the term that they have. */
function* fetchSearchFlow(): Flow {
  // Read once, before either request is put, and used for both lists. It is turned back to page 1:
  // after a search for 'an' each list is asked for 'an', page 1.
  const query = forPage(yield* select(tabLists.contacts.selectRequest), 1)
  yield* put(actionCreators.searchContacts.request(query, { keepsPlace: true }))
  yield* put(actionCreators.searchCompanies.request(query, { keepsPlace: true }))
}

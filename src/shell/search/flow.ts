import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { type Flow, put } from '@/core/kit/flow'
import { onAppear, onShow } from '@/core/kit/listen'
import { onPageRequest, renewList } from '@/core/kit/onRequest'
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

function* fetchSearchFlow(): Flow {
  yield* renewList(actionCreators.searchContacts, tabLists.contacts)
  yield* renewList(actionCreators.searchCompanies, tabLists.companies)
}

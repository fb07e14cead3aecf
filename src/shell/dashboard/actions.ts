import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'

export const [FETCH_DASHBOARD_ITEMS_REQUEST, FETCH_DASHBOARD_ITEMS_SUCCESS, FETCH_DASHBOARD_ITEMS_FAILURE] =
  createRequestActionStrings({ domain: 'dashboard', action: 'dashboard-items-fetch' })

/** What stands on a day: the events by their kind, and the tasks that are due. */
export interface DayItems {
  readonly meetingEventIds: readonly string[]
  readonly callEventIds: readonly string[]
  readonly taskEventIds: readonly string[]
  readonly taskIds: readonly string[]
}

export const actionCreators = {
  /** Takes any moment of the day to show. */
  fetchDashboardItemsRequest: creator<{ date: Date }>(FETCH_DASHBOARD_ITEMS_REQUEST),
  fetchDashboardItemsSuccess: creator<DayItems>(FETCH_DASHBOARD_ITEMS_SUCCESS),
  fetchDashboardItemsFailure: creator<unknown>(FETCH_DASHBOARD_ITEMS_FAILURE),
}

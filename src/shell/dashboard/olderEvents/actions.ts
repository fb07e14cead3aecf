import type { api } from '@/core/api/api'
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { DateTime, Day } from '@/records/types/common'

const [eventsRequest, eventsSuccess, eventsFailure] = createRequestActionStrings({
  domain: 'dashboard',
  action: 'dashboard-events',
})
const [updateVisibleDate] = createRequestActionStrings({ domain: 'dashboard', action: 'dashboard-update-visible-date' })

export type EventsQuery = Pick<Parameters<typeof api.events.list>[0], 'filter' | 'page'>

/** The dashboard's events as they were fetched before tasks joined them. No screen asks for them any more. */
export const actionCreators = {
  fetchDashboardEventsRequest: creator<EventsQuery>(eventsRequest),
  /** These two take the day that was asked for. */
  fetchDashboardEventsSuccess: creator<Day>(eventsSuccess),
  fetchDashboardEventsFailure: creator<Day>(eventsFailure),
  updateVisibleDate: creator<DateTime>(updateVisibleDate),
}

/*
 * Fetches events for the signed-in user and reports the outcome by day alone, without the events
 * or the error.
 */
import type { Payload } from '@/core/kit/actions'
import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { selectCurrentUserId } from '@/core/users/selectors'
import { handleFetchCalendarEventList } from '@/records/events/flow'
import { actionCreators, type EventsQuery } from '@/shell/dashboard/olderEvents/actions'
import { dayOf } from '@/shell/dashboard/olderEvents/slice'

export function* DashboardEventsFlowWatcher(): Flow {
  yield* onEvery(actionCreators.fetchDashboardEventsRequest, handleFetchDashboardEvents)
}

function* handleFetchDashboardEvents({ payload: query }: Payload<EventsQuery>): Flow {
  // The caller's query is spread first, so the page size and the user set here win over its own.
  const result = yield* handleFetchCalendarEventList({
    page: { ...query.page, size: 100 },
    filter: { ...query.filter, user_id: yield* select(selectCurrentUserId) },
    include: 'links, attendees',
  })
  const { fetchDashboardEventsSuccess, fetchDashboardEventsFailure } = actionCreators
  // With a `starts_before` in the query, this is the key the reducer marked at the request.
  yield* put('error' in result ? fetchDashboardEventsFailure(dayOf(query)) : fetchDashboardEventsSuccess(dayOf(query)))
}

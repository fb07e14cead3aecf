/*
 * Tracks which days are being fetched, and a visible date that is set separately. The events
 * themselves are not held here. `dayOf` turns a query into the key of its day, for the reducer at
 * the request and for the flow at the end.
 */
import { Map as ImmutableMap } from 'immutable'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { dateToAPIDate, dateToISO, isoToDate } from '@/localisation/dates'
import type { DateTime, Day } from '@/records/types/common'
import { actionCreators, type EventsQuery } from '@/shell/dashboard/olderEvents/actions'

interface DashboardEventsState {
  currentVisibleDate: DateTime
  /**
   * A day without an entry was not asked for. `isFetching: false` says that a fetch has ended, be
   * it well or badly.
   */
  byApiDate: ImmutableMap<Day, { readonly isFetching: boolean }>
}

/** The day that a request is about. */
export const dayOf = ({ filter }: EventsQuery): Day =>
  dateToAPIDate(filter?.starts_before ? isoToDate(filter.starts_before) : new Date())

export const dashboardEventsReducer = createReducer(
  slice<DashboardEventsState>({ currentVisibleDate: dateToISO(new Date()), byApiDate: ImmutableMap() }),
  on(actionCreators.fetchDashboardEventsRequest, (state, query) =>
    patch(state, { byApiDate: state.get('byApiDate').set(dayOf(query), { isFetching: true }) }),
  ),
  on([actionCreators.fetchDashboardEventsSuccess, actionCreators.fetchDashboardEventsFailure], (state, day) =>
    patch(state, { byApiDate: state.get('byApiDate').set(day, { isFetching: false }) }),
  ),
  on(actionCreators.updateVisibleDate, (state, currentVisibleDate) => patch(state, { currentVisibleDate })),
)

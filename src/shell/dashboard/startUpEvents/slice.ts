import { combineReducers } from 'redux'
import { createReducer, on } from '@/core/kit/reducer'
import { actionCreators } from '@/shell/dashboard/startUpEvents/actions'

/** Today's events as start-up waits for them. What the dashboard shows is in `dashboardModule`. */
interface StartUpEventsState {
  readonly ids: readonly string[]
  readonly isLoading: boolean
  /** Of the last fetch that failed; a later success leaves it. */
  readonly error: unknown
  readonly date: Date
}

const calendarEvents = createReducer<StartUpEventsState>(
  { ids: [], isLoading: false, error: null, date: new Date() },
  on(actionCreators.fetchCalendarEventsRequest, (state, { date }) => ({ ...state, isLoading: true, date })),
  on(actionCreators.fetchCalendarEventsSuccess, (state, { ids }) => ({ ...state, isLoading: false, ids })),
  on(actionCreators.fetchCalendarEventsFailure, (state, error) => ({ ...state, isLoading: false, error })),
)

export const dashboardReducer = combineReducers({ calendarEvents })

/*
 * Keeps each side's paged list apart; the selectors read them by side, so these keys must match.
 */
import { combineReducers } from 'redux'
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from './actions'

export const workOrdersOverviewReducer = combineReducers({
  upcoming: createPagedListReducer(actionCreators.fetchUpcomingWorkOrdersOverview),
  past: createPagedListReducer(actionCreators.fetchPastWorkOrdersOverview),
})

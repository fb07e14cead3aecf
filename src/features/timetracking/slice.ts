/*
 * Combines the feature's state: the overview, the loading of a record with its subject, and the
 * timer slice's `newResume` part.
 */
import { combineReducers } from 'redux'
import { createLoadingReducer } from '@/core/kit/requestState'
import { timeTrackingOverviewReducer } from './overview/slice'
import { fetchTimeTrackingWithSubject } from './record/actions'
import { newResumeReducer } from './timer/slice'

export const timetrackingReducer = combineReducers({
  overview: timeTrackingOverviewReducer,
  detail: createLoadingReducer(fetchTimeTrackingWithSubject),
  newResume: newResumeReducer,
})

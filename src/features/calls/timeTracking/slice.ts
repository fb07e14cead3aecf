/*
 * Makes the time reducer that answers to calls' own actions.
 */
import { createTimeReducer } from '@/extensions/timeOnSubject/actions'
import { actionCreators } from '@/features/calls/timeTracking/actions'

export const callTimeTrackingReducer = createTimeReducer(actionCreators)

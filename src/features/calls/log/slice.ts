/*
 * Keeps whether a call is being logged and the error of the last failure, for planned and
 * unplanned calls alike. A new request clears the error, so an old failure doesn't show during the
 * next try.
 */
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/calls/log/actions'

export interface CallLogState {
  isLogging: boolean
  error: unknown
}

const { completeCall: planned, createAndCompleteCall: unplanned } = actionCreators

export const callLogReducer = createReducer(
  slice<CallLogState>({ isLogging: false, error: null }),
  on([planned.request, unplanned.request], (state) => patch(state, { isLogging: true, error: null })),
  on([planned.success, unplanned.success], (state) => patch(state, { isLogging: false })),
  on([planned.failure, unplanned.failure], (state, error) => patch(state, { isLogging: false, error })),
)

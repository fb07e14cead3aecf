/*
 * Keeps the app's copy of the running timer in step with the answers of the service, and beside it
 * two small loading states: one shared by resume and switch, one for loading a subject. A resume
 * or switch passes through two reducers: its success puts the new timer in the domain state, while
 * newResumeReducer ends the loading.
 */
import { combineReducers } from 'redux'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import type { Timer } from '@/records/types/time'
import { actionCreators as actions } from './actions'
import { meansNoTimer } from './noTimer'

export interface TimerDomainState {
  /** The app's copy: the timer itself runs on the service. */
  timer: Timer | null
  /** The record that the last stop made. */
  timeTrackingId: string | null
  /**
   * Follows fetches only: a stop, resume or switch leaves it as it is.
   */
  isFetching: boolean
  errors: unknown
}

/**
 * A failed fetch keeps the last known timer unless the refusal means that there is none: a 404
 * clears it, while a 401, 429 or 500 leaves it standing beside the error. A resume or switch that
 * succeeds without a timer changes nothing here.
 */
export const timerDomainReducer = createReducer(
  slice<TimerDomainState>({ timer: null, timeTrackingId: null, isFetching: false, errors: null }),
  on(actions.fetchTimer.request, (state) => patch(state, { isFetching: true, errors: null })),
  on(actions.fetchTimer.success, (state, timer) => patch(state, { isFetching: false, timer })),
  on(actions.fetchTimer.failure, (state, errors) =>
    patch(state, { isFetching: false, errors, ...(meansNoTimer(errors) && { timer: null }) }),
  ),
  on(actions.stopTimer.request, (state) => patch(state, { timeTrackingId: null })),
  on(actions.stopTimer.success, (state, { id }) => patch(state, { timeTrackingId: id, timer: null })),
  on(actions.stopTimer.failure, (state, errors) => patch(state, { errors })),
  on(actions.timerWasAlreadyStopped, (state) => patch(state, { timer: null })),
  on([actions.resumeTimeTracking.success, actions.switchTimer.success], (state, timer) =>
    timer ? patch(state, { timer }) : state,
  ),
)

const idle: { isLoading: boolean; errors: unknown } = { isLoading: false, errors: null }
const { resumeTimeTracking: resume, switchTimer, fetchSubject } = actions

export const newResumeReducer = createReducer(
  slice(idle),
  on([resume.request, switchTimer.request], (state) => patch(state, { isLoading: true, errors: null })),
  on([resume.success, switchTimer.success], (state) => patch(state, { isLoading: false })),
  on([resume.failure, switchTimer.failure], (state, errors) => patch(state, { isLoading: false, errors })),
)

const timerDetailReducer = createReducer(
  slice(idle),
  on(fetchSubject.request, (state) => patch(state, { isLoading: true, errors: null })),
  on(fetchSubject.success, (state) => patch(state, { isLoading: false })),
  on(fetchSubject.failure, (state, errors) => patch(state, { isLoading: false, errors })),
)

export const timerReducer = combineReducers({ detail: timerDetailReducer })

import type { TimerInput } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { requestActions } from '@/core/kit/requests'
import type { DateTime, Identified, Reference } from '@/records/types/common'
import type { Timer } from '@/records/types/time'
import type { TimerChanges } from './values'

const TIMER = 'brevano/TimeTracking/Timer/'
const RESUME = 'brevano/TimeTrackingNew/'

/** `id` is the timer that the detail was opened for: another may run by now. */
interface DetailRequest {
  id: string | undefined
  timer: TimerChanges
}

export const actionCreators = {
  /** Also fails when no timer runs: see `meansNoTimer`. */
  fetchTimer: requestActions<void, Timer>(`${TIMER}FETCH_TIMER`),
  /** Sends what differs from the timer as it was last read. */
  updateTimer: requestActions<TimerInput>(`${TIMER}UPDATE_TIMER`),
  startTimer: requestActions(`${TIMER}START_TIMER`),
  /** The timer ends now unless told. Its success names the time record that the timer has become. */
  stopTimer: requestActions<{ ended_at?: DateTime } | void, Identified>(`${TIMER}STOP_TIMER`),
  timerWasAlreadyStopped: creator(`${TIMER}TIMER_WAS_ALREADY_STOPPED`),

  updateTimerDescription: requestActions<string | null>(`${TIMER}UPDATE_TIMER_DESCRIPTION`),
  /** Without a description when the user has typed none. */
  stopTimerOverview: requestActions<{ description?: string | null }>(`${TIMER}STOP_TIMER_OVERVIEW`),

  /** Takes a record's id. Its success carries no timer when the user is asked first. */
  resumeTimeTracking: requestActions<string, Timer | undefined>(`${RESUME}RESUME_TIME_TRACKING`),
  switchTimer: requestActions<string, Timer>(`${RESUME}SWITCH_TIMER`),
  /** Stops the timer that a start has found running, and starts a new one. */
  startNewTimer: requestActions(`${RESUME}START_NEW_TIMER`),

  fetchSubject: requestActions<{ subject: Reference }>(`${TIMER}FETCH_SUBJECT`),
  fetchTimerWithSubject: requestActions(`${TIMER}FETCH_TIMER_WITH_SUBJECT`),
  updateTimerDetail: requestActions<DetailRequest>(`${TIMER}UPDATE_TIMER_DETAIL`),
  /** Its success carries no record when its answer was lost, and the timer is gone. */
  stopTimerDetail: requestActions<DetailRequest, Identified | undefined>(`${TIMER}STOP_TIMER_DETAIL`),
}

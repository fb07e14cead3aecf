import { creator } from '@/core/kit/actions'
import type { Identified } from '@/records/types/common'

const PREFIX = 'brevano/TimeTracking/'

export const actionCreators = {
  /** Takes the record that is to be resumed in place of the running timer. */
  openConfirmResumeModal: creator<Identified>(`${PREFIX}OPEN_CONFIRM_RESUME_MODAL`),
  closeConfirmResumeModal: creator(`${PREFIX}CLOSE_CONFIRM_RESUME_MODAL`),
  openRunningTimerModal: creator(`${PREFIX}OPEN_RUNNING_TIMER_MODAL`),
  closeRunningTimerModal: creator(`${PREFIX}CLOSE_RUNNING_TIMER_MODAL`),
  fetchTimeTrackingsOverviewRequest: creator(`${PREFIX}FETCH_TIMETRACKINGS_OVERVIEW_REQUEST`),
}

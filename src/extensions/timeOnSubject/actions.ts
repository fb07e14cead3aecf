import type { TimeRecordInput } from '@/core/api/fields'
import { requestActions } from '@/core/kit/requests'
import { createSavingReducer } from '@/core/kit/requestState'
import type { Identified } from '@/records/types/common'

/** The id of the call or the task. */
interface OnSubject {
  readonly subjectId: string
}

interface EditTime extends OnSubject {
  readonly timeTracking: Identified & TimeRecordInput
  /** What the form started from. Only what the user has changed is sent. */
  readonly before: TimeRecordInput
}

/** The requests with which an area adds, edits and deletes time on one of its records. */
export function createTimeActions(domain: 'calls' | 'tasks') {
  const named = (verb: string) => ({ domain, action: `${domain}-${verb}-time-tracking` })
  return {
    addTimeTracking: requestActions<OnSubject & { timeTracking: TimeRecordInput }>(named('add')),
    editTimeTracking: requestActions<EditTime>(named('edit')),
    deleteTimeTracking: requestActions<OnSubject & Identified>(named('delete')),
  }
}

export type TimeActions = ReturnType<typeof createTimeActions>

export const createTimeReducer = (actions: TimeActions) => createSavingReducer(...Object.values(actions))

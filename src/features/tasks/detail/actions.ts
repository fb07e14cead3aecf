import { requestActions } from '@/core/kit/requests'
import type { Identified } from '@/records/types/common'

const domain = 'tasks'

export const actionCreators = {
  fetchTaskDetail: requestActions<Identified>({ domain, action: 'tasks-task-detail' }),
  // What stands beside the task is asked apart, so that each part holds up only what starts from it.
  /** Takes the id of the project; the two others take that of the task. */
  fetchTaskProject: requestActions<Identified>({ domain, action: 'tasks-task-project' }),
  fetchTaskSlots: requestActions<Identified>({ domain, action: 'tasks-task-slots' }),
  fetchTaskTime: requestActions<Identified>({ domain, action: 'tasks-task-time' }),
  completeTaskDetail: requestActions<Identified>({ domain, action: 'complete-task-detail' }),
  reopenTaskDetail: requestActions<Identified>({ domain, action: 'reopen-task-detail' }),
}

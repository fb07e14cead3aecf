import { requestActions } from '@/core/kit/requests'
import type { Identified } from '@/records/types/common'

const domain = 'tasks'

export const actionCreators = {
  /** Every change to a task, its slots or its time ends with this request. */
  fetchTaskDetail: requestActions<Identified>({ domain, action: 'tasks-task-detail' }),
  completeTaskDetail: requestActions<Identified>({ domain, action: 'complete-task-detail' }),
  reopenTaskDetail: requestActions<Identified>({ domain, action: 'reopen-task-detail' }),
}

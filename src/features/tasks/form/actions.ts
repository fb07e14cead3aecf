import { requestActions } from '@/core/kit/requests'
import type { NewTask, TaskChanges } from '@/records/tasks/actions'
import type { Identified } from '@/records/types/common'

interface UpdateTask {
  readonly task: TaskChanges
  /** The same fields as the form started from them. Only what the user has changed is sent. */
  readonly before: TaskChanges
}

const domain = 'tasks'

export const actionCreators = {
  createTask: requestActions<{ data: NewTask }, Identified>({ domain, action: 'tasks-task-create' }),
  updateTask: requestActions<UpdateTask>({ domain, action: 'tasks-task-update' }),
  deleteTask: requestActions<Identified>({ domain, action: 'tasks-task-delete' }),
}

import { requestActions } from '@/core/kit/requests'
import type { NewTask, TaskChanges } from '@/records/tasks/actions'
import type { Identified } from '@/records/types/common'

const domain = 'tasks'

export const actionCreators = {
  createTask: requestActions<{ data: NewTask }, Identified>({ domain, action: 'tasks-task-create' }),
  updateTask: requestActions<TaskChanges>({ domain, action: 'tasks-task-update' }),
  deleteTask: requestActions<Identified>({ domain, action: 'tasks-task-delete' }),
}

import { requestActions } from '@/core/kit/requests'
import type { NewTask, TaskChanges } from '@/records/tasks/actions'
import type { Identified } from '@/records/types/common'

interface Save {
  /** The id of a project that was chosen just before: its milestone has yet to be found. */
  readonly newProjectId?: string
}

export interface CreateTask extends Save {
  readonly data: NewTask
}

interface UpdateTask extends Save {
  readonly task: TaskChanges
  /** The same fields as the form started from them. Only what the user has changed is sent. */
  readonly before: TaskChanges
}

const domain = 'tasks'

export const actionCreators = {
  createTask: requestActions<CreateTask, Identified>({ domain, action: 'tasks-task-create' }),
  updateTask: requestActions<UpdateTask>({ domain, action: 'tasks-task-update' }),
  deleteTask: requestActions<Identified>({ domain, action: 'tasks-task-delete' }),
}

import type { api } from '@/core/api/api'
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { Task } from '@/records/types/tasks'

export type TasksQuery = Parameters<typeof api.tasks.list>[0]
export type TaskQuery = Parameters<typeof api.tasks.info>[0]

const triple = (action: string) => createRequestActionStrings({ domain: 'tasks', action })

const [tasksRequest, tasksSuccess, tasksFailure] = triple('tasks-list')
const [taskRequest, taskSuccess, taskFailure] = triple('tasks-info')

export const actionCreators = {
  fetchTasksRequest: creator<TasksQuery>(tasksRequest),
  /** Also takes tasks that came with a reply for something else. */
  fetchTasksSuccess: creator<Collection<Task>>(tasksSuccess),
  fetchTasksFailure: creator<unknown>(tasksFailure),
  fetchTaskRequest: creator<TaskQuery>(taskRequest),
  fetchTaskSuccess: creator<Task>(taskSuccess),
  fetchTaskFailure: creator<unknown>(taskFailure),
}

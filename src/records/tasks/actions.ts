import type { api } from '@/core/api/api'
import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Task } from '@/records/types/tasks'

export type TasksQuery = Parameters<typeof api.tasks.list>[0]
export type TaskQuery = Parameters<typeof api.tasks.info>[0]
export type NewTask = Parameters<typeof api.tasks.create>[0]
/** What is left out stays as it is; null takes a link away. */
export type TaskChanges = Parameters<typeof api.tasks.update>[0]
export type NewSlot = Parameters<typeof api.tasks.schedule>[0]

const domain = 'tasks'

export const actionCreators = {
  /** Its success: also takes tasks that came with a reply for something else. */
  fetchTasks: requestActions<TasksQuery, Collection<Task>>({ domain, action: 'tasks-list' }),
  fetchTask: requestActions<TaskQuery, Task>({ domain, action: 'tasks-info' }),
  /** Takes the id of a deleted task. */
  forgetTask: creator<string>(createDomainActionString({ domain, action: 'forget-task' })),
}

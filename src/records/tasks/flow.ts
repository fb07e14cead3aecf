/*
 * Loads and changes tasks. The watchers answer fetch requests through the same exported handlers
 * that other flows can run directly. Handlers report a failure as a result with an `error` key, so
 * their callers test for that key instead of catching. Loading puts the tasks in the store, while
 * creating, updating, deleting, scheduling, completing and reopening only send and report.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { attempt, onOwnRequest } from '@/core/kit/onRequest'
import type { Result } from '@/core/kit/result'
import { saveIncludedData } from '@/records/included/actions'
import { fetchCustomFieldDetails } from '@/records/kit/customFields'
import { sendChanges, type Written } from '@/records/kit/writeRecord'
import {
  actionCreators,
  type NewSlot,
  type NewTask,
  type TaskChanges,
  type TaskQuery,
  type TasksQuery,
} from '@/records/tasks/actions'
import type { Identified } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'
import type { Company, Contact, User } from '@/records/types/people'
import type { Milestone } from '@/records/types/projects'
import type { Task } from '@/records/types/tasks'

/**
 * Goes with the calls that load, create and update a task. Those that delete, schedule, complete
 * and reopen are sent without it.
 */
const VERSION = '2020-05-01'

export function* watchTaskFlow(): Flow {
  yield* onOwnRequest(actionCreators.fetchTasks, function* (query) {
    const result = yield* handleFetchTaskList(query)
    // Unwraps the handler's result: an error passes on whole, a success only as its map of tasks.
    return 'error' in result ? result : result.tasks
  })
  yield* onOwnRequest(actionCreators.fetchTask, function* (query) {
    const result = yield* handleFetchTaskInfo(query)
    return 'error' in result ? result : result.task
  })
}

/** Stores the tasks of one list and what came with them. The tasks that it gives back are in the order of the list. */
export function* handleFetchTaskList(fields: TasksQuery): Flow<Result<{ tasks: ReadonlyMap<string, Task> }>> {
  try {
    // With `normalize`, the tasks and the records that came along stand side by side at the top of
    // the reply. The call for a single task goes without it, and so reads `data` and `included`
    // instead.
    const reply = yield* call(api.tasks.list, fields, { version: VERSION, plugins: { response: [normalize] } })
    // A reply without tasks counts as an empty list, and whatever else it holds is taken as
    // included data.
    const { tasks = new Map<string, Task>(), ...included } = reply
    // Goes before the tasks, so that the records they refer to are put first. Nothing is put when
    // the tasks came alone.
    if (Object.keys(included).length > 0) yield* put(saveIncludedData(included))
    yield* put(actionCreators.fetchTasks.success(tasks))
    return { tasks }
  } catch (error) {
    return { error }
  }
}

interface TaskInfo {
  task: Task
  users: readonly User[]
  contacts: readonly Contact[]
  companies: readonly Company[]
  deals: readonly Deal[]
  milestones: readonly Milestone[]
}

/** Stores one task. The records that came with it are the caller's to store. */
export function* handleFetchTaskInfo(fields: TaskQuery): Flow<Result<TaskInfo>> {
  try {
    const { data: task, included = {} } = yield* call(api.tasks.info, fields, { version: VERSION })
    // The reply names each kind in the singular and may leave it out. The defaults turn a missing
    // kind into an empty list, as `TaskInfo` promises.
    const { user: users = [], contact: contacts = [], company: companies = [] } = included
    const { deal: deals = [], milestone: milestones = [] } = included
    if (task.custom_fields)
      yield* put(fetchCustomFieldDetails({ fields: task.custom_fields, entityId: task.id, context: 'todo' }))
    yield* put(actionCreators.fetchTask.success(task))
    return { task, users, contacts, companies, deals, milestones }
  } catch (error) {
    return { error }
  }
}

// The steps that change a task store nothing: whoever calls them loads it again.

export function* handleCreateTask(fields: NewTask): Flow<Result<{ task: Identified }>> {
  try {
    const { data: task } = yield* call(api.tasks.create, fields, { version: VERSION })
    return { task }
  } catch (error) {
    return { error }
  }
}

/**
 * Takes a function rather than a promise, which leaves the sending to `call` and a failure to
 * `attempt`.
 */
const write = (send: () => Promise<unknown>) => attempt<unknown>(call(send))

/**
 * Reading and updating use the same version, so that `sendChanges` works with one shape of task
 * for both.
 */
const versioned = {
  info: (task: Identified) => api.tasks.info(task, { version: VERSION }),
  update: (changes: TaskChanges) => api.tasks.update(changes, { version: VERSION }),
}

/** With `before`, as a form started from them, only the fields that differ are sent. */
export const handleUpdateTask = (fields: TaskChanges, made: Written = {}, before?: TaskChanges) =>
  attempt(sendChanges(versioned, fields, made, before))
export const handleDeleteTask = (fields: Identified) => write(() => api.tasks.delete(fields))
export const handleAddSchedule = (fields: NewSlot) => write(() => api.tasks.schedule(fields))
export const handleCompleteTask = (fields: Identified) => write(() => api.tasks.complete(fields))
export const handleReopenTask = (fields: Identified) => write(() => api.tasks.reopen(fields))

/*
 * Carries out the creating, changing and deleting of a task for its form. A create or an update
 * first passes through `withMilestone`, which fills in a milestone when a project was chosen
 * without one, and then goes to the record handlers. A step that fails ends its flow with an
 * object holding `error`, so the steps after it don't run. An update ends by reading the detail
 * again, a create by tracking, and a delete by forgetting the task.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { objection } from '@/core/errors'
import { type Flow, put } from '@/core/kit/flow'
import { ask, onRequest } from '@/core/kit/onRequest'
import { toList } from '@/core/kit/records'
import { type Failed, isFailed, type Result } from '@/core/kit/result'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { actionCreators, type CreateTask } from '@/features/tasks/form/actions'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'
import { actionCreators as tasks, type NewTask, type TaskChanges } from '@/records/tasks/actions'
import { handleCreateTask, handleDeleteTask, handleUpdateTask } from '@/records/tasks/flow'
import { fetchTimeOnSubject } from '@/records/timeRecords/flow'
import type { Identified } from '@/records/types/common'

export function* watchTaskAdd(): Flow {
  yield* onRequest(actionCreators.createTask, handleCreateTaskFlow)
}

export function* watchTaskEdit(): Flow {
  yield* onRequest(actionCreators.updateTask, function* ({ task, before, newProjectId }, made) {
    const result = yield* handleUpdateTask(yield* withMilestone(task, newProjectId), made, before)
    // A refused save ends here: the detail is read again only after one that worked.
    if (isFailed(result)) return result
    // Waited for, so that the form doesn't close onto the values that it has just changed.
    yield* ask(detail.fetchTaskDetail, { id: task.id })
  })
  yield* onRequest(actionCreators.deleteTask, handleDeleteTaskFlow)
}

/** "Save" may come before the milestone of a newly chosen project: then it is looked up here. */
function* withMilestone<T extends NewTask | TaskChanges>(task: T, project_id?: string): Flow<T> {
  // Without a project to look up, the task passes through untouched and no milestones are asked
  // for.
  if (!project_id) return task
  const result = yield* handleFetchMilestonesFlow({ payload: { project_id, status: MILESTONE_STATUS.OPEN } })
  // Thrown, not returned: the callers pass the outcome straight on as a task, and a returned error
  // would be saved as one.
  if ('error' in result) throw result.error
  const [milestone] = toList(result.milestones)
  if (!milestone) throw objection('work_orders.no_open_phase')
  // A copy with the first open milestone of the list; the form's own data stays as it was.
  return { ...task, milestone_id: milestone.id }
}

function* handleCreateTaskFlow({ data, newProjectId }: CreateTask): Flow<Result<Identified>> {
  const result = yield* handleCreateTask(yield* withMilestone(data, newProjectId))
  if ('error' in result) return result
  const { id } = result.task
  // Tracked after the save, since the id comes from the service's reply.
  yield* put(track(EVENTS.TASK.ADDED, SOURCES.TASK.FORM, { assigneeFilled: Boolean(data.assignee), taskId: id }))
  return { id }
}

function* handleDeleteTaskFlow({ id }: Identified): Flow<void | Failed> {
  // The form doesn't wait for the task's time. When that can't be had, the service has the last word.
  const time = yield* fetchTimeOnSubject({ type: 'todo', id })
  if ('timeTrackings' in time && time.timeTrackings.length > 0) return { error: objection('tasks.has_timetrackings') }
  const result = yield* handleDeleteTask({ id })
  if ('error' in result) return result
  // Reached only when the delete has gone through: a refused one leaves the task where it is.
  yield* put(tasks.forgetTask(id))
}

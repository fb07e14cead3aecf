/*
 * Plans, moves and cancels the time slots of a task. A new slot goes through the task records,
 * while a change or a cancellation works on the calendar event behind it. After planning, the
 * slots are read again and, side by side with that, a task of nobody is given to the current user.
 */
import { errorLines } from '@/core/errors'
import { all, type Flow, put, select } from '@/core/kit/flow'
import { ask, onRequest } from '@/core/kit/onRequest'
import { isFailed } from '@/core/kit/result'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectCurrentUserId } from '@/core/users/selectors'
import { actionCreators as detail } from '@/features/tasks/detail/actions'
import { actionCreators as form } from '@/features/tasks/form/actions'
import { actionCreators } from '@/features/tasks/schedule/actions'
import { translate } from '@/localisation/translate'
import { actionCreators as events } from '@/records/events/actions'
import { handleUpdateCalendarEventFlow } from '@/records/events/flow'
import { handleAddSchedule, handleFetchTaskInfo, handleUpdateTask } from '@/records/tasks/flow'
import { taskByIdSelectorFactory } from '@/records/tasks/selectors'

export function* watchTaskSchedule(): Flow {
  yield* onRequest(actionCreators.addSchedule, function* (slot) {
    const planned = yield* handleAddSchedule(slot)
    // Without a slot there is nothing to show, and the task isn't assigned either.
    if (isFailed(planned)) return planned
    // Waited for, so that the form doesn't close onto a task that lacks the slot.
    yield* all([ask(detail.fetchTaskSlots, { id: slot.id }), takeIfUnassigned(slot.id)])
  })
  yield* onRequest(actionCreators.editSchedule, ({ event, before }, made) =>
    handleUpdateCalendarEventFlow({ calendarEvent: event, before }, made),
  )
  // `id` is that of the calendar event, not of the task.
  yield* onRequest(actionCreators.deleteSchedule, function* ({ id }) {
    const cancelled = yield* ask(events.cancelCalendarEvent, { id })
    if (isFailed(cancelled)) return cancelled
  })
}

/** Whoever plans nobody's task gets it. When that fails the slot still counts: a second "Save" would plan another. */
function* takeIfUnassigned(id: string): Flow {
  const task = yield* select(taskByIdSelectorFactory(id))
  const userId = yield* select(selectCurrentUserId)
  // The store is looked at first: a task that it doesn't hold or that has an assignee, or an
  // unknown user, costs no request.
  if (!task || task.assignee || !userId) return
  // Somebody may have taken it while the form was open.
  const read = yield* handleFetchTaskInfo({ id })
  // A fresh answer that names an assignee ends it here, so that person isn't replaced.
  if ('task' in read && read.task.assignee) return
  // When the task couldn't be read, that error becomes the result and no assignment is tried.
  const result = 'error' in read ? read : yield* handleUpdateTask({ id, assignee: { type: 'user', id: userId } })
  // Read again whether the assignment worked or not.
  yield* ask(detail.fetchTaskDetail, { id })
  if (!('error' in result)) return
  // Reported as a failed task update, because the planning itself has succeeded.
  yield* put(form.updateTask.failure(result.error))
  const title = [translate('tasks.planned_but_not_assigned'), ...errorLines(result.error)].join(' ')
  // Stays until it is dismissed, as the form may have closed by then.
  yield* put(toasts.showToast({ title, isClearable: true, hideAfterTimeout: false }))
}

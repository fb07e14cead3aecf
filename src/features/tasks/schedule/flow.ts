import { errorLines } from '@/core/errors'
import { type Flow, put, select } from '@/core/kit/flow'
import { ask, attempt, onRequest } from '@/core/kit/onRequest'
import type { Outcome } from '@/core/kit/requests'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectCurrentUserId } from '@/core/users/selectors'
import { changeTask } from '@/features/tasks/detail/flow'
import { actionCreators as form } from '@/features/tasks/form/actions'
import { actionCreators } from '@/features/tasks/schedule/actions'
import { translate } from '@/localisation/translate'
import { actionCreators as events } from '@/records/events/actions'
import { handleUpdateCalendarEventFlow } from '@/records/events/flow'
import type { NewSlot } from '@/records/tasks/actions'
import { handleAddSchedule, handleFetchTaskInfo, handleUpdateTask } from '@/records/tasks/flow'
import { taskByIdSelectorFactory } from '@/records/tasks/selectors'

export function* watchTaskSchedule(): Flow {
  yield* onRequest(actionCreators.addSchedule, (slot) => changeTask(slot.id, planSlot(slot)))
  yield* onRequest(actionCreators.editSchedule, ({ event, before, taskId }, made) =>
    changeTask(taskId, attempt(handleUpdateCalendarEventFlow({ calendarEvent: event, before }, made))),
  )
  yield* onRequest(actionCreators.deleteSchedule, ({ id, taskId }) =>
    changeTask(taskId, ask(events.cancelCalendarEvent, { id })),
  )
}

function* planSlot(slot: NewSlot): Flow<Outcome<unknown>> {
  const planned = yield* handleAddSchedule(slot)
  if (!('error' in planned)) yield* takeIfUnassigned(slot.id)
  return planned
}

/** Whoever plans nobody's task gets it. When that fails the slot still counts: a second "Save" would plan another. */
function* takeIfUnassigned(id: string): Flow {
  const task = yield* select(taskByIdSelectorFactory(id))
  const userId = yield* select(selectCurrentUserId)
  if (!task || task.assignee || !userId) return
  // Somebody may have taken it while the form was open.
  const read = yield* handleFetchTaskInfo({ id })
  if ('task' in read && read.task.assignee) return
  const result = 'error' in read ? read : yield* handleUpdateTask({ id, assignee: { type: 'user', id: userId } })
  if (!('error' in result)) return
  yield* put(form.updateTask.failure(result.error))
  const title = [translate('tasks.planned_but_not_assigned'), ...errorLines(result.error)].join(' ')
  yield* put(toasts.showToast({ title, isClearable: true, hideAfterTimeout: false }))
}

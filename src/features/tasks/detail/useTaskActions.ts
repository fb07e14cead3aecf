/*
 * Turns a task's view and its loads into the handlers behind the detail's buttons and rows.
 * Completing and reopening are sent at once, while whatever opens a form goes through whenRenewed
 * and works with the record that it hands over. When the flag locks done tasks, editing,
 * scheduling and tracking time end in a toast instead, whose button reopens the task by the same
 * request.
 */
import { useEffect, useRef, useState } from 'react'
import { useDispatch } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { newToastTimestamp, actionCreators as toasts } from '@/core/toasts/actions'
import { showError, showWhyNot } from '@/core/toasts/showError'
import { actionCreators } from '@/features/tasks/detail/actions'
import type { TaskView } from '@/features/tasks/detail/types'
import type { TaskLoads } from '@/features/tasks/detail/useTaskLoads'
import { translate } from '@/localisation/translate'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useRenewed } from '@/ui/kit/useRenewed'
import { useRequest } from '@/ui/kit/useRequest'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/**
 * Called without its object from here on, so it must not rely on "this".
 */
const open = navigationService.open

export type TaskActions = ReturnType<typeof useTaskActions>

/** What the buttons and rows of a task's detail do. */
export function useTaskActions(task: TaskView, loads: TaskLoads, whenRenewed: WhenRenewed<TaskView>) {
  const { id } = task
  const dispatch = useDispatch()
  const close = useCloseScreen()
  const locksDoneTasks = useFeatureFlag(FEATURE_FLAG_KEYS.TASKS_DENY_UPDATING_DONE_TASKS)
  const isInFront = useIsScreenInFront()
  // Not over a form that the user has opened meanwhile.
  const celebrate = () => isInFront && open({ routeName: ROUTES.MODALS_TASK_COMPLETED, params: { task } })
  const complete = useRequest(actionCreators.completeTaskDetail, celebrate, showError)
  const reopen = useRequest(actionCreators.reopenTaskDetail, awaitReopened, showError)
  const [isReopened, setIsReopened] = useState(false)
  // Set while rendering, so that no frame shows the old state; the condition is false in the next
  // pass, which ends it. The flag falls in the first render whose task load isn't pending, so
  // awaitReopened has to start the load before it raises the flag.
  if (isReopened && !loads.task.isPending) setIsReopened(false)
  const isChanging = complete.isPending || reopen.isPending || isReopened
  // The task counts as loading while it is being completed or reopened too, so that a press made
  // meanwhile is judged by the outcome.
  const changed = useRenewed({ ...loads.task, isPending: loads.task.isPending || isChanging })

  // The screen stays in front, so it joins the load that follows: a failure of that one is told too.
  function awaitReopened() {
    // Runs after a successful reopening. The project is renewed too, if the view has one.
    loads.task.retry()
    if (task.linked.project) loads.project.retry()
    setIsReopened(true)
  }

  // Tracked at the press, before the outcome is known: a refused completion is counted as well.
  function markAsDone() {
    dispatch(track(EVENTS.TASK.MARKED_AS_DONE, SOURCES.TASK.DETAIL))
    complete.send({ id })
  }

  const reopenTask = () => reopen.send({ id })

  const refuse = useDoneTaskToast(reopenTask)
  // By the task as it comes: a colleague may have completed or reopened it since the list was loaded.
  const unlessLocked = (what: 'edit' | 'schedule' | 'track_time', act: (task: TaskView) => void) => () =>
    whenRenewed(
      (task) => (locksDoneTasks && task.completed ? refuse(translate(`tasks.toast_cant_${what}`)) : act(task)),
      [changed],
    )

  // isLocked goes by the task as shown now, while edit, addSlot and addTime check the lock again
  // once whenRenewed calls them. The two can differ for a moment.
  return {
    isLocked: locksDoneTasks && task.completed,
    isChanging,
    markAsDone,
    reopenTask,
    edit: unlessLocked('edit', (task) =>
      open({ routeName: ROUTES.MODALS_TASKS_EDIT, params: { task, onDeleteSuccessful: close } }),
    ),
    addSlot: unlessLocked('schedule', (task) =>
      open({ routeName: ROUTES.MODALS_TASKS_SCHEDULE_ADD, params: { task } }),
    ),
    addTime: unlessLocked('track_time', (task) => {
      // Tracked after the lock check, so a refused press doesn't count as started.
      dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.TASK.DETAIL))
      open({ routeName: ROUTES.MODALS_TASKS_TIME_TRACKING_ADD, params: { task } })
    }),
    // What is there already can be corrected on a locked task too.
    editSlot: (slotId: string) =>
      whenRenewed(
        ({ scheduledEvents }) => {
          // Searched by id in the renewed view, not taken from the pressed row: the slot may have
          // moved, or be gone.
          const event = scheduledEvents.find((slot) => slot.id === slotId)
          if (!event) return showWhyNot('alert.deleted_meanwhile')
          open({ routeName: ROUTES.MODALS_TASKS_SCHEDULE_EDIT, params: { taskId: id, event } })
        },
        [loads.slots.renewed],
      ),
    // Waits for the time records rather than the slots, and hands the form the whole task where
    // editSlot passes just its id.
    editTime: (recordId: string) =>
      whenRenewed(
        (task) => {
          const timeTracking = task.timeTrackings.find((record) => record.id === recordId)
          if (!timeTracking) return showWhyNot('alert.deleted_meanwhile')
          open({ routeName: ROUTES.MODALS_TASKS_TIME_TRACKING_EDIT, params: { task, timeTracking } })
        },
        [loads.time.renewed],
      ),
  }
}

/** Says what can't be done, and offers to reopen the task. The toasts go with the screen, whose offer they carry. */
function useDoneTaskToast(onReopen: () => void) {
  const dispatch = useDispatch()
  // A ref, as nothing is drawn from it, and the cleanup has to see the toasts added after the
  // effect ran.
  const shown = useRef<number[]>([])
  useEffect(() => () => shown.current.forEach((timestamp) => dispatch(toasts.hideToast(timestamp))), [dispatch])

  return (title: string) => {
    // Identifies the toast: its button and the cleanup hide it by this same number.
    const timestamp = newToastTimestamp()
    shown.current.push(timestamp)
    dispatch(
      toasts.showToast({
        timestamp,
        title,
        customActionText: translate('tasks.reopen_task'),
        // Hides the toast without waiting for the answer; a failed reopening is told by its own
        // error handler.
        customAction() {
          onReopen()
          dispatch(toasts.hideToast(timestamp))
        },
        timeoutDuration: 5000,
        hideAfterTimeout: true,
        isClearable: false,
      }),
    )
  }
}

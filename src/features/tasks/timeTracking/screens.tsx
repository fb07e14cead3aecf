/*
 * Fits the shared screens for adding and editing time to a task. `timeOn` gives both the same
 * actions, subject and billing rule; a customer or a milestone is enough to make the time
 * billable.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { AddTimeScreen, EditTimeScreen } from '@/extensions/timeOnSubject/screens'
import { getExpectedSeconds } from '@/features/tasks/estimate'
import { actionCreators } from '@/features/tasks/timeTracking/actions'
import { periodUntil } from '@/forms/period/period'
import type { Task } from '@/records/types/tasks'

/** Time can be billed when there is somebody to bill. */
const timeOn = ({ id, customer, milestone }: Task) =>
  ({ actions: actionCreators, subject: { type: 'todo', id }, isBillable: Boolean(customer ?? milestone) }) as const

export function TimeTrackingAdd({ task, onAddSuccessful }: ScreenProps<typeof ROUTES.MODALS_TASKS_TIME_TRACKING_ADD>) {
  // Worked out once, when the form opens: the period ends at that moment and its length comes from
  // the task's expected time.
  const [period] = useState(() => periodUntil(new Date(), getExpectedSeconds(task)))
  return (
    <AddTimeScreen
      {...timeOn(task)}
      description={task.title}
      period={period}
      workTypeId={task.workType?.id}
      onAddSuccessful={onAddSuccessful}
    />
  )
}

/**
 * The work type is that of the time record, which may differ from the task's; a new record starts
 * with the task's.
 */
export const TimeTrackingEdit = ({
  task,
  timeTracking,
}: ScreenProps<typeof ROUTES.MODALS_TASKS_TIME_TRACKING_EDIT>) => (
  <EditTimeScreen {...timeOn(task)} timeTracking={timeTracking} workTypeId={timeTracking.work_type?.id} />
)

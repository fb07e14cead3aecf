/*
 * Shows the forms in which a slot for a task is planned or changed. Both work with a period, made
 * from dates on opening and turned back into start and end times by `timesOf` on submit. Adding
 * proposes a period from now; editing starts from the stored event and can also delete it. Both
 * forms share their fields and close by way of their requests.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { actionCreators as details } from '@/features/tasks/detail/actions'
import { getExpectedSeconds } from '@/features/tasks/estimate'
import { actionCreators } from '@/features/tasks/schedule/actions'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { periodBetween, periodFrom, timesOf } from '@/forms/period/period'
import { PeriodDurationField, StartAndEndFields } from '@/forms/period/PeriodFields'
import { isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { eventByIdSelectorFactory } from '@/records/events/selectors'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Identified } from '@/records/types/common'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/**
 * The fields take no props: the period comes to them from the form around them.
 */
const ScheduleFields = () => (
  <FormSection>
    <StartAndEndFields />
    <PeriodDurationField label={translate('tasks.estimated_duration')} />
  </FormSection>
)

export function ScheduleAdd({ task }: ScreenProps<typeof ROUTES.MODALS_TASKS_SCHEDULE_ADD>) {
  // Fixed on the first render, so the proposed start doesn't move along with the clock. The task's
  // expected time gives the length.
  const [period] = useState(() => periodFrom(new Date(), getExpectedSeconds(task)))
  // The slot goes out with the task's id, as `addSchedule` expects.
  const save = useRequest(actionCreators.addSchedule, useCloseScreen())
  return (
    <FormScreen
      title={translate('tasks.add_planning')}
      initialValues={period}
      status={save}
      onSubmit={(values) => save.send({ id: task.id, ...timesOf(values) })}
    >
      <ScheduleFields />
    </FormScreen>
  )
}

export function ScheduleEdit({ taskId, event: opened }: ScreenProps<typeof ROUTES.MODALS_TASKS_SCHEDULE_EDIT>) {
  // Two ids are in play: this one is the event's, and `taskId` is that of the task it belongs to.
  const { id, meta } = opened
  // The event is selected from the event records but fetched along with the other slots of its
  // task, which is why the request takes the task's id.
  const event = useFormRecord<CalendarEvent, Identified, void>(
    opened,
    eventByIdSelectorFactory,
    details.fetchTaskSlots,
    { id: taskId },
  )
  // Follows the event as the store has it, so it changes when a fresher one comes in.
  const stored = periodBetween(isoToDate(event.starts_at), isoToDate(event.ends_at))
  const close = useCloseScreen()
  // The save sends the new times together with the stored ones, both made by `timesOf`, so that a
  // slot that wasn't moved can be recognised. `taskId` goes along to name the task.
  const save = useRequest(actionCreators.editSchedule, close)
  const remove = useRequest(actionCreators.deleteSchedule, close)
  return (
    <FormScreen
      title={translate('tasks.edit_planning')}
      subtitle={meta}
      stored={stored}
      status={[save, remove]}
      onSubmit={(values) => save.send({ event: { id, ...timesOf(values) }, before: timesOf(stored), taskId })}
    >
      <ScheduleFields />
      <DeleteButton
        text={translate('tasks.delete_planning')}
        title={translate('alert.delete_planning')}
        subTitle={translate('alert.delete_planning_copy')}
        onDelete={() => remove.send({ id, taskId })}
      />
    </FormScreen>
  )
}

/*
 * Holds the two screens for time on a record: one adds it, the other edits or deletes it. Both
 * draw `TimeTrackingForm`, turn its values into a request with `bodyOf` and send that through the
 * actions they were given, which is how one pair of screens serves both calls and tasks.
 * `useRequest` ties each request to the form's status and to closing the screen.
 */
import { useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { EveryField, TimeRecordInput } from '@/core/api/fields'
import { selectUserInvoicablePreference } from '@/core/users/selectors'
import { FormScreen } from '@/forms/FormScreen'
import { type Period, periodOfRecord } from '@/forms/period/period'
import { dateToISO } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { actionCreators as records, type TimeSubject } from '@/records/timeRecords/actions'
import { timeTrackingByIdSelectorFactory } from '@/records/timeRecords/selectors'
import type { TimeRecord } from '@/records/types/time'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import type { TimeActions } from './actions'
import { DeleteTimeTrackingButton } from './DeleteTimeTrackingButton'
import { TimeTrackingForm, type TimeValues } from './TimeTrackingForm'

/**
 * `actions` and `subject` must belong to the same area. The flow behind the actions reads the time
 * again by the id sent from here, but with its own type of subject.
 */
interface TimeOnSubject {
  actions: TimeActions
  subject: TimeSubject
  /** Without it the request names none. */
  workTypeId?: string
  /** There is somebody to bill. */
  isBillable?: boolean
}

/**
 * Adding sends no duration, only start and end; `EditTimeScreen` puts the duration in itself.
 */
type Body = EveryField<Omit<TimeRecordInput, 'duration' | 'subtract_breaks'>>

/**
 * An emptied description goes out as null, not as an empty text.
 */
const bodyOf = (values: TimeValues, { subject, workTypeId }: TimeOnSubject): Body => ({
  description: values.description || null,
  subject: { type: subject.type, id: subject.id },
  started_at: dateToISO(values.starts_at),
  ended_at: dateToISO(values.ends_at),
  work_type_id: workTypeId,
  invoiceable: values.invoiceable,
})

interface AddTimeProps extends TimeOnSubject {
  description?: string | null
  /** Read once, when the screen opens. */
  period: Period
  /** The screen has closed itself by then. */
  onAddSuccessful?: () => void
}

export function AddTimeScreen(props: AddTimeProps) {
  const { actions, subject, isBillable, description, onAddSuccessful } = props
  const dispatch = useDispatch()
  const close = useCloseScreen()
  // The user's preference sets the switch at the start, but only where there is somebody to bill.
  // Otherwise the value is undefined, which takes the switch out of the form.
  const preference = useSelector(selectUserInvoicablePreference)
  // State keeps its first value, so a later render with another `period` doesn't change the
  // initial values of a form in use.
  const [period] = useState(props.period)
  function finish() {
    close()
    onAddSuccessful?.()
  }
  const save = useRequest(actions.addTimeTracking, finish, undefined, onAddSuccessful)
  return (
    <FormScreen<TimeValues>
      title={translate('timetracking.add')}
      initialValues={{ ...period, description: description ?? '', invoiceable: isBillable ? preference : undefined }}
      status={save}
      onSavePress={() => dispatch(track(EVENTS.TIMETRACKING.ADDED, SOURCES.TIMETRACKING.FORM))}
      onSubmit={(values) => save.send({ subjectId: subject.id, timeTracking: bodyOf(values, props) })}
    >
      <TimeTrackingForm />
    </FormScreen>
  )
}

export function EditTimeScreen(props: TimeOnSubject & { timeTracking: TimeRecord }) {
  const { actions, subject, isBillable, timeTracking: opened } = props
  const { id } = opened
  const timeTracking = useFormRecord(opened, timeTrackingByIdSelectorFactory, records.fetchTimeTracking, { id })
  const { description } = timeTracking
  // Dropped when nobody can be billed, even if the record has a value. As `stored` also makes
  // `before`, both sides of the comparison lack it and it doesn't count as a change.
  const invoiceable = isBillable ? timeTracking.invoiceable : undefined
  // Used twice: the form starts from it, and `before` is made from it.
  const stored = { ...periodOfRecord(timeTracking), description: description ?? '', invoiceable }
  const close = useCloseScreen()
  const save = useRequest(actions.editTimeTracking, close)
  const remove = useRequest(actions.deleteTimeTracking, close)
  // Old and new values go through the same conversion, so that only real edits differ. A stored
  // description of null becomes an empty text in the form and null again here, on both sides.
  const requestOf = (values: TimeValues) => ({ ...bodyOf(values, props), duration: values.duration })
  return (
    <FormScreen<TimeValues>
      title={translate('timetracking.edit')}
      stored={stored}
      status={[save, remove]}
      onSubmit={(values) =>
        save.send({
          subjectId: subject.id,
          timeTracking: { id, ...requestOf(values) },
          before: requestOf(stored),
        })
      }
    >
      <TimeTrackingForm />
      <DeleteTimeTrackingButton description={description} onDelete={() => remove.send({ subjectId: subject.id, id })} />
    </FormScreen>
  )
}

import { createContext, type ReactNode, use, useCallback, useEffect, useRef, useState } from 'react'
import { track } from '@/core/analytics/actions'
import type { AnalyticsEvent } from '@/core/analytics/events'
import type { AnalyticsSource } from '@/core/analytics/sources'
import type { EventInput, EveryField } from '@/core/api/fields'
import type { FollowUp } from '@/core/navigation/params'
import { dispatch } from '@/core/store'
import { useAddToAgenda } from '@/extensions/agenda/useAddToAgenda'
import { DateTimeRangeDecorator, type RangeValues } from '@/forms/decorators'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { SaveContext } from '@/forms/kit/formContext'
import { timesOf } from '@/forms/period/period'
import { actionCreators } from '@/records/events/actions'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** What the form of every event holds. A `DateRangePicker` shows it, and the end moves with the start. */
export interface EventValues extends RangeValues {
  starts_at: Date
  ends_at: Date
}

/** What is sent of an event, without its times, its id and its kind. */
export type EventBody = EveryField<Omit<EventInput, 'starts_at' | 'ends_at'>>

interface EventFormProps<Values> {
  title: string
  toBody: (values: Values) => EventBody
  /** The sections of fields. */
  children: ReactNode
}

interface AddEventScreenProps<Values> extends EventFormProps<Values>, FollowUp {
  type: 'meeting' | 'call'
  /** What the form starts from at this moment. */
  valuesAt: (now: Date) => Values
  /** Counted at every press on "Save". */
  counted: readonly [AnalyticsEvent, AnalyticsSource]
}

export function AddEventScreen<Values extends EventValues>(props: AddEventScreenProps<Values>) {
  const { type, title, valuesAt, toBody, counted, children } = props
  const [now, setNow] = useState(() => new Date())
  const save = useAddToAgenda(actionCreators.handleSaveCalendarEvent, type, props)
  return (
    <FormScreen<Values>
      title={title}
      initialValues={valuesAt(now)}
      decorators={[DateTimeRangeDecorator]}
      status={save}
      onSavePress={() => dispatch(track(...counted))}
      onSubmit={(values) => save.send({ activityType: type, calendarEvent: { ...toBody(values), ...timesOf(values) } })}
    >
      {children}
      <FollowClock onNewTime={setNow} />
    </FormScreen>
  )
}

const { useForm } = formOf<EventValues>()

/** Times that the user has left alone catch up on the way back from a picker. Once one is chosen, both stay. */
function FollowClock({ onNewTime }: { onNewTime: (now: Date) => void }) {
  const form = useForm()
  const isInFront = useIsScreenInFront()
  useEffect(() => {
    const { values, initialValues } = form.getState()
    const areUntouched = values.starts_at === initialValues?.starts_at && values.ends_at === initialValues.ends_at
    if (isInFront && areUntouched) onNewTime(new Date())
  }, [form, isInFront, onNewTime])
  return null
}

interface EditEventScreenProps<Values> extends EventFormProps<Values> {
  id: string
  stored: Values
  /** The texts of the delete button and of its question. */
  deletion: { text: string; title: string; subTitle: string }
  /** Closes the detail below, which has nothing left to show. */
  onDeleteSuccessful: () => void
}

const GoOnContext = createContext<(act: () => void) => void>(() => {})

/** For a button in the form that starts something from the event: gives what saves first, closes the form and goes on. */
export function useSaveAnd(): (act: () => void) => void {
  const save = use(SaveContext)
  const goOnWith = use(GoOnContext)
  return (act) => {
    save()
    goOnWith(act)
  }
}

export function EditEventScreen<Values extends EventValues>(props: EditEventScreenProps<Values>) {
  const { id, title, stored, toBody, deletion, onDeleteSuccessful, children } = props
  const close = useCloseScreen()
  const bodyOf = (values: Values) => ({ ...toBody(values), ...timesOf(values) })
  const next = useRef<() => void>(undefined)
  const save = useRequest(actionCreators.handleUpdateCalendarEvent, () => {
    close()
    next.current?.()
  })
  const goOnWith = useCallback((act?: () => void) => void (next.current = act), [])
  const cancel = useRequest(actionCreators.cancelCalendarEvent, () => {
    onDeleteSuccessful()
    close()
  })
  return (
    <FormScreen<Values>
      title={title}
      stored={stored}
      decorators={[DateTimeRangeDecorator]}
      status={[save, cancel]}
      onSavePress={goOnWith}
      onSubmit={(values) => save.send({ calendarEvent: { ...bodyOf(values), id }, before: bodyOf(stored) })}
    >
      <GoOnContext value={goOnWith}>{children}</GoOnContext>
      <DeleteButton {...deletion} onDelete={() => cancel.send({ id })} />
    </FormScreen>
  )
}

import type { FormApi } from 'final-form'
import { useState } from 'react'
import { durationObjectToSeconds, secondsToDurationObject } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import { DatePicker } from '../fields/DatePicker'
import { DurationField, type DurationValue } from '../fields/DurationField'
import { formOf } from '../formOf'
import type { FieldProps } from '../kit/types'
import { type Period, periodBetween, periodFrom, validateEndsAt } from './period'

// The fields of a form whose values hold a `Period`. The start moves only when it is picked itself, and takes the end
// along; the end and the duration follow each other. Forms without a duration have `DateTimeRangeDecorator` for that.

const { Field } = formOf<Period>()

const moveEnd = (_changed: unknown, form: FormApi<Period>) => {
  const { starts_at, duration } = form.getState().values
  form.change('ends_at', periodFrom(starts_at, duration).ends_at)
}

const measure = (ends_at: Date, form: FormApi<Period>) =>
  form.change('duration', periodBetween(form.getState().values.starts_at, ends_at).duration)

/** Two rows: the start and the end, each with its date and its time. */
export const StartAndEndFields = ({ showIcons }: { showIcons?: boolean }) => (
  <>
    <Field
      name="starts_at"
      as={MomentField}
      label={translate('timetracking.start_date')}
      timeLabel={translate('timetracking.start_hour')}
      showIcons={showIcons}
      afterChange={moveEnd}
    />
    <Field
      name="ends_at"
      as={MomentField}
      label={translate('timetracking.end_date')}
      timeLabel={translate('timetracking.end_hour')}
      showIcons={showIcons}
      validate={validateEndsAt}
      showError="always"
      afterChange={measure}
    />
  </>
)

interface PeriodDurationProps {
  label: string
  hasSeconds?: boolean
  visitsSeconds?: boolean
  /** Makes the duration a required one, and is what a duration of 0 reads. */
  whenZero?: string
}

export const PeriodDurationField = ({ whenZero, ...field }: PeriodDurationProps) => (
  <Field
    name="duration"
    as={SecondsField}
    {...field}
    required={whenZero !== undefined}
    validate={(seconds) => (seconds ? undefined : whenZero)}
    afterChange={moveEnd}
  />
)

/** A date with its time, which can't be cleared. */
export const MomentField = (props: FieldProps<Date> & { timeLabel: string; showIcons?: boolean }) => (
  <DatePicker {...props} pickerMode="datetime" required onChange={(date) => date && props.onChange(date)} />
)

const secondsOf = (duration: DurationValue) => durationObjectToSeconds({ seconds: 0, ...duration })

function SecondsField({ value, onChange, hasSeconds, ...field }: FieldProps<number> & { hasSeconds?: boolean }) {
  // 90 minutes stand as they were typed, until the start or the end gives another length.
  const [typed, setTyped] = useState<DurationValue>()
  const { hours, minutes, seconds } = typed && secondsOf(typed) === value ? typed : secondsToDurationObject(value ?? 0)
  return (
    <DurationField
      {...field}
      value={hasSeconds ? { hours, minutes, seconds } : { hours, minutes }}
      onChange={(duration) => {
        setTyped(duration)
        onChange(secondsOf(duration))
      }}
    />
  )
}

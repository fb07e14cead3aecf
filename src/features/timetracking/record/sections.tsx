/*
 * Two sections of the time record form: the duration with its start and end, and the switch for
 * the lunch break. The second reads the period from the form's values, so a change of the start or
 * end can show or hide the switch.
 */
import { useSelector } from 'react-redux'
import { selectUserWorkingSchedule } from '@/core/users/selectors'
import { SwitchField } from '@/forms/fields/SwitchField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { PeriodDurationField, StartAndEndFields } from '@/forms/period/PeriodFields'
import { translate } from '@/localisation/translate'
import { canEnableLunchbreak } from '../form/lunchBreak'
import type { RecordValues } from './values'

const { Field, useValue } = formOf<RecordValues>()

export function DurationSection() {
  const duration = translate('timetracking.duration')
  return (
    <FormSection title={duration} centered>
      <PeriodDurationField label={duration} hasSeconds visitsSeconds whenZero={translate('validation.required')} />
      <StartAndEndFields showIcons />
    </FormSection>
  )
}

/** Its value is sent also while it is hidden. */
export function LunchBreakSection() {
  const schedule = useSelector(selectUserWorkingSchedule)
  // With a break from 12:00 to 13:00, a period from 11:00 to 12:30 offers the switch, and one from
  // 12:15 to 12:45 doesn't.
  const isOffered = useValue(({ starts_at, ends_at }) => canEnableLunchbreak(schedule, starts_at, ends_at))
  return isOffered ? (
    <FormSection>
      <Field name="subtract_breaks" as={SwitchField} label={translate('timetracking.lunch_breaks')} />
    </FormSection>
  ) : null
}

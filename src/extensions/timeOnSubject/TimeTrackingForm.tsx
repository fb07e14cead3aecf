/*
 * Draws the fields for a stretch of time: description, start and end, duration and, where it
 * applies, the invoiceable switch. It takes no props, because its values come through what
 * `formOf` returns, so it has to stand inside a form of `TimeValues`.
 */
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import type { Period } from '@/forms/period/period'
import { PeriodDurationField, StartAndEndFields } from '@/forms/period/PeriodFields'
import { translate } from '@/localisation/translate'

/**
 * Null and undefined differ for `invoiceable`: null passes the `!== undefined` test and shows the
 * switch, as true and false do.
 */
export interface TimeValues extends Period {
  description: string
  /** Without a value there is no switch, and nothing is sent. */
  invoiceable?: boolean | null
}

const { Field, useValue } = formOf<TimeValues>()

/** The fields of time on a call or a task. */
export const TimeTrackingForm = () => (
  <>
    <FormSection>
      <Field name="description" as={TextField} label={translate('timetracking.description')} multiline />
    </FormSection>
    <FormSection>
      <StartAndEndFields />
      <PeriodDurationField
        label={translate('timetracking.duration')}
        hasSeconds
        whenZero={translate('validation.duration')}
      />
    </FormSection>
    {useValue(({ invoiceable }) => invoiceable) !== undefined ? (
      <FormSection>
        <Field name="invoiceable" as={SwitchField} label={translate('timetracking.invoicable_timesheet')} />
      </FormSection>
    ) : null}
  </>
)

import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import type { Period } from '@/forms/period/period'
import { PeriodDurationField, StartAndEndFields } from '@/forms/period/PeriodFields'
import { translate } from '@/localisation/translate'

export interface TimeValues extends Period {
  description: string
  invoiceable?: boolean | null
}

const { Field } = formOf<TimeValues>()

/** The fields of time on a call or a task. */
export const TimeTrackingForm = ({ isBillable }: { isBillable?: boolean }) => (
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
    {isBillable ? (
      <FormSection>
        <Field name="invoiceable" as={SwitchField} label={translate('timetracking.invoicable_timesheet')} />
      </FormSection>
    ) : null}
  </>
)

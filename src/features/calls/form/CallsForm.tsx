/*
 * Lays out the fields that the add and edit screens of a call share. It takes no props and keeps
 * no values: its fields go by name, so it has to be rendered inside a form that holds
 * `CallValues`.
 */
import type { CallValues } from '@/features/calls/form/values'
import { DateRangePicker } from '@/forms/fields/DateRangePicker'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { SelectUserField } from '@/forms/select/SelectUserField'
import { translate } from '@/localisation/translate'

const { Field } = formOf<CallValues>()

/**
 * The star in the placeholder of the title is mere text; `required` is set apart from it, so the
 * two have to be changed together.
 */
export const CallsForm = () => (
  <>
    <FormSection title={translate('call.description')}>
      <Field
        name="title"
        as={TextField}
        placeholder={`${translate('calendarevent.add_description')} *`}
        multiline
        required
      />
    </FormSection>
    <FormSection>
      <DateRangePicker />
    </FormSection>
    <FormSection title={translate('communication.customer')}>
      <Field name="attendee" as={SelectCustomerField} label={translate('deal.choose_customer')} required />
    </FormSection>
    <FormSection>
      <Field name="organizer" as={SelectUserField} label={translate('deal.responsible')} />
    </FormSection>
  </>
)

/*
 * Lays out the fields of a task's form and ties the ones that depend on each other. The fields
 * take no values from outside: they reach the form through the typed helpers of formOf, so they
 * have to be rendered inside such a form.
 */
import { useSelector } from 'react-redux'
import { userByIdSelectorFactory } from '@/core/users/selectors'
import { ProjectOrDealSection } from '@/features/tasks/form/ProjectOrDealSection'
import type { TaskValues } from '@/features/tasks/form/values'
import { DatePicker } from '@/forms/fields/DatePicker'
import { DurationField } from '@/forms/fields/DurationField'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { SelectUserField } from '@/forms/select/SelectUserField'
import { SelectWorkTypeField } from '@/forms/select/SelectWorkTypeField'
import { fieldIsRequired } from '@/forms/validation/validators'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'

const { Field, useValue } = formOf<TaskValues>()

/**
 * Trimmed first, so a title of mere spaces counts as missing.
 */
const validateTitle = (title?: string | null) => fieldIsRequired(title?.trim())

export const TaskFields = () => (
  <>
    <FormSection>
      <Field name="title" as={TextField} label={translate('calendarevent.title')} required validate={validateTitle} />
    </FormSection>
    <FormSection title={translate('calendarevent.description')}>
      <Field name="description" as={TextField} accessibilityLabel={translate('calendarevent.description')} multiline />
    </FormSection>
    <FormSection>
      <Field name="due_on" as={DatePicker} pickerMode="date" label={translate('tasks.due_date')} required />
      <Field name="work_type" as={SelectWorkTypeField} label={translate('tasks.work_type')} required />
      <Field name="duration" as={DurationField} label={translate('tasks.estimated_duration')} />
    </FormSection>
    <AssigneeSection />
    <CustomerSection />
    <ProjectOrDealSection />
  </>
)

// A chosen person's name says it all. The row of one who couldn't be loaded has none, and says what it stands for.

function AssigneeSection() {
  const id = useValue(({ assignee }) => assignee?.id)
  // Tested by its id, because this selector is read as an object even for an unknown user; the
  // customer's below is compared with undefined itself.
  const isNamed = useSelector(userByIdSelectorFactory(id)).id !== undefined
  // Three cases: a loaded user needs no label, an id without a record gets the plain "assignee",
  // and no id gets the invitation to choose.
  const label = isNamed ? undefined : translate(id ? 'tasks.assignee' : 'tasks.choose_assignee')
  return (
    <FormSection title={translate('tasks.assignee')}>
      <Field name="assignee" as={SelectUserField} label={label} clearable />
    </FormSection>
  )
}

function CustomerSection() {
  // The whole reference, as a customer is found by id and type together.
  const customer = useValue((values) => values.customer)
  const isNamed = useSelector(customerByIdAndTypeSelectorFactory(customer)) !== undefined
  const label = isNamed ? undefined : translate(customer ? 'tasks.customer' : 'tasks.choose_customer')
  // Changing the customer drops the project or deal, which may belong to the former one. The other
  // way round, picking a project or deal sets the customer.
  return (
    <FormSection title={translate('tasks.customer')}>
      <Field
        name="customer"
        as={SelectCustomerField}
        label={label}
        clearable
        afterChange={(_customer, form) => form.change('project_or_deal', null)}
      />
    </FormSection>
  )
}

/*
 * Lays out the fields that adding and editing a meeting have in common. The values live in the
 * surrounding form and are reached by field name, so this has to be rendered inside a form of
 * `MeetingValues`. The `meeting` prop fills in no field: its links and project only serve to
 * decide on the warning near the customer.
 */
import { useSelector } from 'react-redux'
import { selectLinksCustomer } from '@/features/meetings/detail/selectors'
import { DateRangePicker } from '@/forms/fields/DateRangePicker'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { translate } from '@/localisation/translate'
import { seesCustomerSelectorFactory } from '@/records/customers/selectors'
import { LocationPicker } from './LocationPicker'
import type { MeetingDraft, MeetingValues } from './values'

const { Field, useValue } = formOf<MeetingValues>()

interface MeetingFormProps {
  meeting: MeetingDraft
  /** Its project couldn't be loaded, and another customer would unlink it all the same. */
  mayHaveProject?: boolean
}

/**
 * Any one of three signs brings up the warning: a project that may exist, a known project or a
 * link to a milestone. With `project` null and links to a contact and a milestone, the last one
 * does.
 */
export function MeetingForm({ meeting: { links = [], project }, mayHaveProject }: MeetingFormProps) {
  const linksCustomer = useSelector(selectLinksCustomer)
  // Follows the customer now chosen in the form, not the one the meeting came with.
  const seesCustomer = useSelector(seesCustomerSelectorFactory(useValue(({ customer }) => customer)))
  return (
    <>
      <FormSection>
        <Field name="title" as={TextField} label={translate('calendarevent.title')} required />
      </FormSection>
      <FormSection>
        <DateRangePicker />
      </FormSection>
      <FormSection title={translate('calendarevent.description')}>
        <Field name="description" as={TextField} placeholder={translate('calendarevent.add_description')} multiline />
      </FormSection>
      <FormSection title={translate('calendarevent.location')}>
        <Field name="location" as={LocationPicker} />
      </FormSection>
      {linksCustomer && seesCustomer && (
        <FormSection title={translate('communication.customer')}>
          <Field
            name="customer"
            as={SelectCustomerField}
            label={translate('meetings.choose_customer')}
            clearable
            displayWarningBanner={mayHaveProject || Boolean(project) || links.some(({ type }) => type === 'milestone')}
          />
        </FormSection>
      )}
    </>
  )
}

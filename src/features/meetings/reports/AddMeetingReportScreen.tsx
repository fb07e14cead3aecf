/*
 * Takes a summary and a customer for a meeting's report and sends them. The customer starts as the
 * one found for the meeting, and the form passes its values to the request, whose progress it gets
 * back as `status`. After success the screen closes before the opener is told.
 */
import { useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { SelectCustomerField } from '@/forms/select/SelectCustomerField'
import { translate } from '@/localisation/translate'
import { seesCustomerSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference } from '@/records/types/common'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { actionCreators } from './actions'
import { customerOfMeetingSelectorFactory } from './selectors'

interface ReportValues {
  customer: CustomerReference | null
  summary: string
}

const { Field } = formOf<ReportValues>()

export function AddMeetingReportScreen(props: ScreenProps<typeof ROUTES.MODALS_ADD_MEETING_REPORT>) {
  const { event_id, onAddSuccessful } = props
  const close = useCloseScreen()
  // The form's value is a customer or null, so undefined is turned into null.
  const customer = useSelector(customerOfMeetingSelectorFactory(event_id)) ?? null
  // Looks at the meeting's customer, not at the one chosen later, so the field doesn't vanish
  // while the user is choosing.
  const seesCustomer = useSelector(seesCustomerSelectorFactory(customer))
  function finish() {
    // Closing comes first, so whatever the callback opens or shows isn't closed along with this
    // screen.
    close()
    onAddSuccessful?.()
  }
  const save = useRequest(actionCreators.addMeetingReport, finish, undefined, onAddSuccessful)
  // Without a customer `onSubmit` sends nothing, also when the field is hidden.
  return (
    <FormScreen
      title={translate('meetings.add_meeting_report')}
      initialValues={{ customer, summary: '' }}
      status={save}
      onSubmit={({ customer, summary }) => customer && save.send({ event_id, summary, customer })}
    >
      <SectionComponent.Content>
        {seesCustomer && (
          <Field name="customer" as={SelectCustomerField} label={translate('meetings.choose_customer')} required />
        )}
        <Field
          name="summary"
          as={TextField}
          label={translate('meetings.summary')}
          multiline
          numberOfLines={5}
          required
          hideBottomBorder
        />
      </SectionComponent.Content>
    </FormScreen>
  )
}

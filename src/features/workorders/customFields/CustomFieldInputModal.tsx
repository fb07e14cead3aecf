/*
 * Shows a form with one field and saves its answer as a change to the work order draft. The form
 * opens with the value it was given, checks it by the field's type and submits through the same
 * sender that the removal button uses. The status of that change goes back to the form.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { CustomFieldEditor, validatorFor } from '@/extensions/customFields/editors'
import { RemovalButton } from '@/features/workorders/cards/RemovalButton'
import { actionCreators } from '@/features/workorders/customFields/actions'
import { hasAnswer } from '@/features/workorders/customFields/fields'
import { useChange } from '@/features/workorders/draft/useChange'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { translate } from '@/localisation/translate'
import type { CustomFieldContent, CustomFieldInput } from '@/records/types/customFields'

interface Values {
  custom_field: CustomFieldInput
}

const { Field } = formOf<Values>()

/** Edits a custom field that is typed, dated or switched. The other kinds have pickers. */
export function CustomFieldInputModal(props: ScreenProps<typeof ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT>) {
  const { customField, autoFocus } = props
  const { id, label, type } = customField
  const save = useChange(actionCreators.updateCustomField)
  // Takes the answer of the form and of the removal button alike. A text of nothing but spaces is
  // trimmed to an empty one, which the flow takes as a removal, just like null.
  const send = (value?: CustomFieldContent) =>
    save.send({ customField: { ...customField, value: typeof value === 'string' ? value.trim() : value } })
  // A switch that is saved as it stands says "no".
  const value = customField.value ?? (type === 'boolean' ? false : null)

  // The removal button goes by the stored value, not by the default: an unset switch starts at
  // false but has nothing to remove.
  return (
    <FormScreen<Values>
      title={label}
      initialValues={{ custom_field: { id, value } }}
      status={save}
      onSubmit={({ custom_field }) => send(custom_field.value)}
      bottom={
        <RemovalButton
          isVisible={hasAnswer(customField.value)}
          title={translate('work_orders.remove_custom_field', { label: label.toLowerCase() })}
          onPress={() => send(null)}
        />
      }
    >
      <FormSection>
        <Field
          name="custom_field"
          as={CustomFieldEditor}
          field={customField}
          validate={validatorFor(type)}
          autoFocus={autoFocus}
        />
      </FormSection>
    </FormScreen>
  )
}

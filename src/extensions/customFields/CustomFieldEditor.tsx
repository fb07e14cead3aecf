import { memo } from 'react'
import { customFieldEditorsByType, type EditorProps } from '@/extensions/customFields/editors'
import { textOf } from '@/extensions/customFields/types'
import type { Binding } from '@/forms/kit/types'
import { validateEmailAddress, validateInteger, validatePhoneNumber } from '@/forms/validation/validators'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldType } from '@/records/types/customFields'

const validators: Partial<Record<CustomFieldType, (text: string) => string | null | undefined>> = {
  email: validateEmailAddress,
  telephone: validatePhoneNumber,
  integer: validateInteger,
}

/** An empty value passes, also in a required field: its star only asks. */
export const validateCustomField = (row: CustomFieldRow | null | undefined) =>
  row && validators[row.type]?.(textOf(row.value))

type CustomFieldEditorProps = Binding<CustomFieldRow> & Pick<EditorProps, 'autoFocus' | 'hideBottomBorder'>

/**
 * Edits one custom field, whatever its type. Its value is the whole row, and it reports the row with a new value:
 *
 *     <Field name="custom_field" as={CustomFieldEditor} validate={validateCustomField} />
 */
export const CustomFieldEditor = memo(function CustomFieldEditor(props: CustomFieldEditorProps) {
  const { value: row, onChange, ...field } = props
  const Editor = row && customFieldEditorsByType[row.type]
  if (!Editor) return null
  const { label, type, required, options, value } = row
  return (
    <Editor
      {...field}
      {...{ label, type, required, options, value }}
      onChange={(changed) => onChange({ ...row, value: changed })}
    />
  )
})

import type { FieldProps } from '@/forms/kit/types'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldContent } from '@/records/types/customFields'

/** What the editor of one type gets: the field's description, and its value alone. */
export interface EditorProps
  extends Omit<FieldProps<CustomFieldContent>, 'label'>, Pick<CustomFieldRow, 'label' | 'type' | 'options'> {
  /** Opens the keyboard as soon as a typed field is shown. */
  autoFocus?: boolean
}

import { creator } from '@/core/kit/actions'
import { changeActions, sectionType } from '@/features/workorders/draft/actions'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldDefinition } from '@/records/types/customFields'

export interface EditCustomField {
  readonly customField: CustomFieldDefinition
  /** The input modal puts the cursor into its field at once. */
  readonly autoFocus?: boolean
}

export const actionCreators = {
  /** Opens the picker or the input modal that suits the field's type. What a picker answers is saved by itself. */
  editCustomField: creator<EditCustomField>(sectionType('EDIT_CUSTOM_FIELD')),
  /** An empty value removes the field's value. */
  updateCustomField: changeActions<{ readonly customField: CustomFieldRow }>(sectionType('UPDATE_CUSTOM_FIELD')),
  deleteCustomField: changeActions<CustomFieldDefinition>(sectionType('DELETE_CUSTOM_FIELD')),
}

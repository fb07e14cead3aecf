import { creator } from '@/core/kit/actions'
import type {
  CustomFieldContext,
  CustomFieldInput,
  CustomFieldType,
  CustomFieldValue,
} from '@/records/types/customFields'

/** One custom field as a form holds it: the value with what is needed to draw and check it. */
export interface CustomFieldRow extends CustomFieldInput {
  readonly label: string
  readonly type: CustomFieldType
  readonly required?: boolean
  readonly options?: readonly string[] | null
}

/** The rows of a form as the service takes them. */
export const mapCustomFieldValues = (rows: readonly CustomFieldRow[]): CustomFieldInput[] =>
  rows.map(({ id, value }) => ({ id, value }))

interface CustomFieldDetails {
  fields: readonly CustomFieldValue[]
  entityId: string
  context: CustomFieldContext
}

/** Tells that a record came with custom fields, so that the records which their values point to are loaded as well. */
export const fetchCustomFieldDetails = creator<CustomFieldDetails>('brevano/CustomFields/FETCH_CUSTOM_FIELD_DETAILS')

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
  /** The section that the field stands in on a work order. */
  readonly group?: string | null
}

type Row = CustomFieldInput & Pick<CustomFieldRow, 'options' | 'group'>
type Along = readonly ('options' | 'group')[]

/** The rows of a form as the service takes them. Some calls carry `along` more of each row. */
export const mapCustomFieldValues = (rows: readonly Row[], along: Along = []): CustomFieldInput[] =>
  rows.map((row) => ({ ...Object.fromEntries(along.map((key) => [key, row[key]])), id: row.id, value: row.value }))

/**
 * To spread into the body of a save. The service replaces the whole list, so a form that has no rows, because their
 * definitions haven't come, sends none: the record then keeps what it holds.
 */
export const customFieldsBody = (
  rows: readonly Row[] | undefined,
  along?: Along,
): { custom_fields?: CustomFieldInput[] } => (rows ? { custom_fields: mapCustomFieldValues(rows, along) } : {})

export interface CustomFieldDetails {
  fields: readonly CustomFieldValue[] | null | undefined
  entityId: string
  context: CustomFieldContext
}

/** Tells that a record came with custom fields, so that the records which their values point to are loaded as well. */
export const fetchCustomFieldDetails = creator<CustomFieldDetails>('brevano/CustomFields/FETCH_CUSTOM_FIELD_DETAILS')

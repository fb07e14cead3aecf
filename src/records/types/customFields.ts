import type { Reference } from './common'

export type CustomFieldContext = 'contact' | 'company' | 'todo' | 'sale' | 'work_orders'

export type CustomFieldType =
  | 'single_line'
  | 'multi_line'
  | 'email'
  | 'telephone'
  | 'url'
  | 'single_select'
  | 'multi_select'
  | 'date'
  | 'integer'
  | 'number'
  | 'money'
  | 'auto_increment'
  | 'boolean'
  | 'contact'
  | 'company'
  | 'product'
  | 'user'

export interface CustomFieldDefinition {
  readonly id: string
  readonly label: string
  readonly context: CustomFieldContext
  readonly type: CustomFieldType
  readonly required: boolean
  readonly configuration?: { readonly options?: readonly string[] | null } | null
  /** Section title on work orders. */
  readonly group?: string | null
}

export type CustomFieldContent = string | number | boolean | readonly string[] | Reference | null

/** One value as a record carries it. */
export interface CustomFieldValue {
  readonly definition: Reference
  readonly value?: CustomFieldContent
}

/** One value as it is written: `id` is the definition's. */
export interface CustomFieldInput {
  readonly id: string
  readonly value?: CustomFieldContent
}

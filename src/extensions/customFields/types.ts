import { getEntityName } from '@/core/users/entityName'
import { apiDateToDate, dateToShortDateString } from '@/localisation/dates'
import { formatNumber, numberToText } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import type { Reference } from '@/records/types/common'
import type { CustomFieldContent, CustomFieldDefinition, CustomFieldType } from '@/records/types/customFields'

/** The types whose value points to another record, in the order in which those records are asked for. */
export const customFieldTypesWithExtraInfo = [
  'contact',
  'company',
  'user',
  'product',
] as const satisfies CustomFieldType[]

export type LinkedType = (typeof customFieldTypesWithExtraInfo)[number]

/** What is shown of the contact, company, user or product that a field points to. */
export interface LinkedRecord {
  readonly id: string
  readonly name?: string | null
  readonly first_name?: string | null
  readonly last_name?: string | null
  readonly avatar_url?: string | null
  readonly code?: string | null
}

/** Of one record, by the id of the field's definition. Nothing where the service didn't know the record. */
export type LinkedRecords = Readonly<Record<string, LinkedRecord | undefined>>

/** A filled field of a detail screen. A reference has made way for its record as soon as that is loaded. */
export interface DisplayRow extends CustomFieldDefinition {
  readonly value: NonNullable<CustomFieldContent> | LinkedRecord
}

// The service says nothing of a value's shape but its field's type, and an account may change that type.

export const isReference = (value: unknown): value is Reference =>
  typeof value === 'object' && value !== null && 'id' in value && typeof value.id === 'string'

export const recordOf = (value: unknown): LinkedRecord | undefined => (isReference(value) ? value : undefined)

export const textOf = (value: unknown): string =>
  typeof value === 'number' ? numberToText(value) : typeof value === 'string' ? value : ''

export const optionsOf = (value: unknown): readonly string[] => [value].flat().map(textOf).filter(Boolean)

/** A product may have a code alone. */
export const nameOfLinked = (record: LinkedRecord | undefined): string => getEntityName(record) || record?.code || ''

/** How a value reads that is no list. */
export function valueText(type: CustomFieldType, value: unknown): string {
  const text = textOf(value)
  if (isReference(value)) return nameOfLinked(value)
  if (typeof value === 'boolean') return translate(value ? 'alert.yes' : 'alert.no')
  if (type === 'date') return dateToShortDateString(apiDateToDate(text))
  const isNumber = (type === 'number' || type === 'money') && text.trim() && Number.isFinite(Number(text))
  return isNumber ? formatNumber(text) : text
}

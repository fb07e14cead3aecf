/*
 * Turns a custom field's value into the text of a card, first by what the value is, then by the
 * field's type.
 */
import { getEntityName } from '@/core/users/entityName'
import { type LinkedRecord, numberOf, recordOf, textOf } from '@/extensions/customFields/types'
import { apiDateToDate, dateToShortDateString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { CustomFieldContent, CustomFieldType } from '@/records/types/customFields'

type ShownValue = CustomFieldContent | LinkedRecord | undefined

/** What a card shows of a value that is no list. */
export function valueText(type: CustomFieldType, value: ShownValue): string {
  const record = recordOf(value)
  // A product with an empty name shows its code, and an empty text if it has neither; other
  // records go by getEntityName.
  if (record) return type === 'product' ? record.name || record.code || '' : getEntityName(record)
  if (typeof value === 'boolean') return translate(value ? 'alert.yes' : 'alert.no')
  if (type === 'number' || type === 'money') return numberOf(value)
  return type === 'date' ? dateToShortDateString(apiDateToDate(textOf(value))) : textOf(value)
}

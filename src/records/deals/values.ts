import type { DealInput, EveryField } from '@/core/api/fields'
import { dateToAPIDate } from '@/localisation/dates'
import { numberToText } from '@/localisation/numbers'
import { toFraction, toPercent } from '@/localisation/percent'
import type { DealDetail, DealFormValues } from '@/records/deals/types'
import { customFieldsBody, customFieldsInForm } from '@/records/kit/customFields'
import { withEmptyAsNull } from '@/records/kit/writeRecord'

/** What the edit form starts from. It holds references, so one whose record isn't in the store goes back as it was. */
export const toFormValues = (deal: DealDetail): EveryField<DealFormValues> => ({
  title: deal.title,
  estimated_value: deal.estimated_value,
  estimated_probability:
    typeof deal.estimated_probability === 'number' ? numberToText(toPercent(deal.estimated_probability)) : null,
  estimated_closing_date: deal.estimated_closing_date,
  responsible_user: deal.responsible_user,
  source_id: deal.source,
  lead: deal.lead?.customer,
  customFields: customFieldsInForm(deal.custom_fields),
})

/** The fields of a new deal: what is empty is left out. */
export function mapDealValues(values: DealFormValues): EveryField<DealInput> {
  const { title = '', lead, estimated_value: value, estimated_probability: percent } = values
  return {
    title,
    lead: lead ? { customer: { type: lead.type, id: lead.id } } : null,
    estimated_value: value ? { ...value, amount: Number(value.amount) } : null,
    estimated_probability: percent ? toFraction(Number(percent)) : undefined,
    estimated_closing_date: dateToAPIDate(values.estimated_closing_date) || undefined,
    responsible_user_id: values.responsible_user?.id,
    source_id: values.source_id?.id,
    custom_fields: customFieldsBody(values.customFields),
  }
}

/** The fields of a changed deal. */
export function mapUpdatedDealValues(values: DealFormValues): EveryField<DealInput> {
  return withEmptyAsNull(mapDealValues(values))
}

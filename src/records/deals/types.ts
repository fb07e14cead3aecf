import type { CustomFieldsInForm } from '@/records/kit/customFields'
import type { CustomerReference, Identified } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'

/** A deal with the names and numbers that its screens show. */
export type DealDetail = Omit<Deal, 'estimated_closing_date'> & {
  /** Midnight here of the closing day, so that it is shown and sent as that day everywhere. */
  readonly estimated_closing_date?: Date
  readonly customerName: string
  readonly customerPhoneNumber?: string
  readonly customerMobileNumber?: string
  readonly customerEmail?: string
  readonly dealPhaseName?: string
}

export interface DealFormValues {
  readonly title?: string
  /** The amount is text once it has been typed. */
  readonly estimated_value?: { readonly amount: number | string; readonly currency: string } | null
  /** In percent, as text: "0" is a probability too. */
  readonly estimated_probability?: string | null
  readonly estimated_closing_date?: Date | null
  readonly responsible_user?: Identified | null
  /** The chosen source itself, not its id. */
  readonly source_id?: Identified | null
  readonly lead?: CustomerReference | null
  readonly customFields?: CustomFieldsInForm
}

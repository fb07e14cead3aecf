import type { CustomFieldRow } from '@/records/kit/customFields'
import type { Identified } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'
import type { Customer, StoredUser } from '@/records/types/people'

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
  readonly id?: string
  readonly title: string
  /** The amount is text once it has been typed. */
  readonly estimated_value?: { readonly amount: number | string; readonly currency: string } | null
  /** In percent. */
  readonly estimated_probability?: number | string | null
  readonly estimated_closing_date?: Date | null
  readonly responsible_user?: StoredUser | null
  /** The chosen source itself; empty when it was taken away. */
  readonly source_id?: Partial<Identified> | null
  readonly lead?: Customer | null
  readonly customFields: readonly CustomFieldRow[]
}

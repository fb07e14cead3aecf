/*
 * Describes a deal as the service sends it, along with the phases, sources and quotations that it
 * points to. The deal names its phase and source by reference only, so their names have to be
 * looked up by id in the separate records. Quotations are the exception, since they may arrive
 * filled in.
 */
import type { CustomerReference, DateTime, Day, Money, Reference } from './common'
import type { CustomFieldValue } from './customFields'

export type DealStatus = 'new' | 'open' | 'won' | 'lost'

export interface DealPhaseHistoryEntry {
  readonly phase: Reference
  readonly started_at: DateTime
  readonly started_by?: Reference | null
  /**
   * Absent or null where no end is recorded, so check it before working out how long a phase
   * lasted.
   */
  readonly ended_at?: DateTime | null
  readonly ended_by?: Reference | null
}

export interface Deal {
  readonly id: string
  readonly title: string
  readonly status: DealStatus
  /**
   * Both levels may be missing: a deal can come without a lead, and a lead without a customer.
   */
  readonly lead?: { readonly customer?: CustomerReference | null } | null
  readonly current_phase: Reference
  readonly phase_history: readonly DealPhaseHistoryEntry[]
  readonly estimated_value?: Money | null
  /** 0.4 is 40%. */
  readonly estimated_probability?: number | null
  readonly estimated_closing_date?: Day | null
  readonly responsible_user?: Reference<'user'> | null
  readonly source?: Reference | null
  /** References as the service lists them; after a load of the single deal, the quotations themselves. */
  readonly quotations: readonly (Reference<'quotation'> & Partial<Quotation>)[]
  readonly custom_fields?: readonly CustomFieldValue[] | null
  readonly reference?: string | null
  readonly department?: Reference | null
  readonly closed_at?: DateTime | null
  readonly lost?: { readonly reason?: Reference | null; readonly extra_info?: string | null } | null
  readonly created_at?: DateTime | null
  readonly updated_at?: DateTime | null
}

/**
 * Inside `Deal.quotations` every field but `id` and `type` may be undefined, so a missing `status`
 * or `sent` there doesn't mean pending or unsent.
 */
export interface Quotation {
  readonly id: string
  readonly name?: string | null
  readonly title?: string | null
  readonly sent: boolean
  readonly status: 'accepted' | 'pending'
}

export interface DealPhase {
  readonly id: string
  readonly name: string
}

export interface DealSource {
  readonly id: string
  readonly name: string
  readonly description?: string | null
}

/*
 * Describes projects, the milestones within them and products. A milestone always names its
 * project but has no customer field, so its customer is reached through the project, which may
 * have none.
 */
import type { CustomerReference, Day, Money, Reference } from './common'

export interface Project {
  readonly id: string
  readonly title: string
  readonly status: 'active' | 'on_hold' | 'done' | 'cancelled'
  readonly customer?: CustomerReference | null
}

export interface Milestone {
  readonly id: string
  readonly name: string
  readonly status: 'open' | 'closed'
  readonly due_on: Day
  readonly invoicing_method: 'time_and_materials' | 'fixed_price' | 'non_invoiceable'
  readonly project: Reference<'project'>
}

export interface Product {
  readonly id: string
  readonly name?: string | null
  /** Shown when there is no name. */
  readonly code?: string | null
  /**
   * Either price may be missing without the other, and each has its own currency, so compare
   * currencies before subtracting.
   */
  readonly purchase_price?: Money | null
  readonly selling_price?: Money | null
}

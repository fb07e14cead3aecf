/*
 * Describes a work order with the time, materials, images and distance that it lists. Customer,
 * project, milestone and event are references, whereas time and material lines are held inside the
 * work order and have no id of their own.
 */
import type { Address, CustomerReference, DateTime, Money, Quantity, Reference } from './common'
import type { CustomFieldValue } from './customFields'

export type WorkOrderState = 'draft' | 'finalized' | 'sent'

interface WorkOrderTime {
  readonly started_at: DateTime
  /** Seconds. */
  readonly duration: number
  readonly description?: string | null
  /**
   * One line of time can name several users, so don't take it for the work of a single person.
   */
  readonly users: readonly Reference<'user'>[]
}

export interface WorkOrderMaterial {
  /** None for a product that is used on this work order only. */
  readonly product: Reference<'product'> | null
  readonly name: string
  readonly quantity: number
  readonly unit_price?: Money | null
}

export interface WorkOrderImage {
  readonly id: string
  readonly location: string
}

export interface WorkOrder {
  readonly id: string
  readonly state: WorkOrderState
  readonly customer?: CustomerReference | null
  readonly starts_at: DateTime
  readonly title?: string | null
  readonly description?: string | null
  readonly location?: Address | null
  readonly department?: Reference | null
  readonly time?: readonly WorkOrderTime[] | null
  /**
   * Loading a single work order puts an empty list here when the service sends none, and clears
   * `product` on lines whose product didn't come along.
   */
  readonly materials: readonly WorkOrderMaterial[]
  readonly milestone?: Reference<'milestone'> | null
  readonly project?: Reference<'project'> | null
  readonly images?: readonly WorkOrderImage[] | null
  readonly custom_fields: readonly CustomFieldValue[]
  readonly distance?: Quantity<'km'> | null
  readonly event?: Reference<'event'> | null
}

import type { WorkOrderChanges, WorkOrderTimeInput } from '@/core/api/fields'
import type { Address, CustomerReference, Money } from '@/records/types/common'
import type { CustomFieldInput } from '@/records/types/customFields'
import type { Product } from '@/records/types/projects'

/** Entries have no id: one is known by its values. */
export type WorkHourEntry = WorkOrderTimeInput

/** What a product line can be made of: a product of the library, or one for this work order only, which has no `id`. */
export interface OfferedProduct extends Partial<Product> {
  /** Tells apart what the id can't: single-use products, and a second line of one product. Never sent. */
  readonly key?: string
  readonly unit_price?: Money | null
  readonly quantity?: number
  readonly description?: string | null
}

export interface ProductLine extends OfferedProduct {
  readonly quantity: number
}

export interface DraftImage {
  /** Of the file on the service; one that was added here has an id of the app's own. */
  readonly id: string
  /** Where the picture lies on the device. */
  readonly uri: string
}

/** Everything of a draft that `workOrders.update` changes. */
export interface DraftValues {
  readonly customer?: CustomerReference
  readonly location?: Address | null
  readonly department_id?: string
  /** Never sent: the service knows the project by its milestone. */
  readonly project_id?: string | null
  readonly milestone_id?: string | null
  readonly title?: string | null
  readonly description?: string | null
  readonly distance?: WorkOrderChanges['distance']
  readonly time?: readonly WorkHourEntry[]
  readonly materials?: readonly ProductLine[]
  /** Only those with an answer, in the order in which they got it. */
  readonly custom_fields?: readonly CustomFieldInput[]
  readonly document_template_id?: string
}

export type StandardSection = 'time' | 'materials' | 'description' | 'images' | 'distance'

/** Marked, so that a group of custom fields may be called "time" too. */
export type CustomSection = `custom:${string}`

/** One card of the editor. */
export type Section = StandardSection | CustomSection

/** The draft that is open, as the editor shows it: with the changes that the service doesn't have yet. */
export interface FeedState extends DraftValues {
  /** Comes with the values. */
  readonly workOrderId?: string
  readonly editingSection?: Section
  /** In the order in which they were added. */
  readonly feedSections: readonly Section[]
  /** Offered beside the library for as long as the draft is open, also when no line uses them. */
  readonly singleUseMaterials?: readonly OfferedProduct[]
  /** A stepper has changed a quantity since the lines were last sent. */
  readonly hasUnsentQuantities?: boolean
  readonly images?: readonly DraftImage[]
}

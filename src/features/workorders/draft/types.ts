import type { WorkOrderChanges, WorkOrderTimeInput } from '@/core/api/fields'
import type { TranslationKey } from '@/localisation/catalogue'
import type { Address, CustomerReference, Money } from '@/records/types/common'
import type { CustomFieldInput } from '@/records/types/customFields'
import type { Product } from '@/records/types/projects'
import type { StoredWorkOrder } from '@/records/workOrders/types'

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

/** The service knows a project only by its phase. */
interface Phase {
  readonly project_id?: string | null
  /** Absent until it has been looked up. */
  readonly milestone_id?: string | null
}

export interface Picture {
  /** What the editor knows it by: its file on the service, or a name of the app's own for one that was added here. */
  readonly id: string
  /** Where it lies on the device, as long as it does. */
  readonly uri?: string
  /** Its file on the service. */
  readonly fileId?: string
  /** By the user. It is kept in mind until the service has removed it too. */
  readonly isRemoved?: boolean
  /** Its upload has no answer yet. It is none of these files, which the draft had before. */
  readonly sentAfter?: readonly string[]
  /** Why the last try to add or remove it failed. */
  readonly error?: unknown
}

/** One that is on the device, as the editor shows it. */
export type DraftPicture = Pick<Picture, 'id'> & { readonly uri: string }

/** Everything that a draft says. */
export interface DraftValues {
  readonly customer?: CustomerReference
  /** Absent until the customer's address has been looked up; `null` is no place. */
  readonly location?: Address | null
  readonly department_id?: string
  readonly phase?: Phase
  readonly title?: string | null
  readonly description?: string | null
  readonly distance?: WorkOrderChanges['distance']
  readonly time?: readonly WorkHourEntry[]
  readonly materials?: readonly ProductLine[]
  /** Only those with an answer, in the order in which they got it. */
  readonly custom_fields?: readonly CustomFieldInput[]
  readonly images?: readonly Picture[]
  readonly document_template_id?: string
}

export type PartName = keyof DraftValues

/** What the drafts need to know of one value. The table of them all is `parts.ts`. */
export interface Part<Value> {
  /** What the user calls it, for the message about a failure. A custom field goes by its own name. */
  readonly label: TranslationKey
  /** Absent for what the service doesn't tell. */
  readonly read?: (workOrder: StoredWorkOrder) => Value
  /** The fields of an update. Absent for pictures, which have calls of their own. */
  readonly write?: (value: Value, shown: DraftValues) => WorkOrderChanges
  /**
   * What the document says of it, however it is spelled: the service writes times, numbers and blanks its own way.
   * `undefined` stands for what the app has yet to find out.
   */
  readonly gist: (value: Value) => unknown
  /** For lists: `mine` with what somebody else has changed from one list to another. */
  readonly merge?: (mine: Value, from: Value, to: Value) => Value
  /** For what is typed: the texts that stand in its place by now. */
  readonly say?: (value: Value, typed: Value) => readonly (string | null | undefined)[]
}

export type Parts = { readonly [Name in PartName]-?: Part<DraftValues[Name]> }

/** What a draft tells its reader. */
export interface Content {
  readonly values: DraftValues
  readonly customerName: string
}

/** What was on show when the finalize screen opened: only that can be signed and made final, while the draft says it. */
export interface Signed extends Content {
  readonly signature?: string
  /** Nobody knows whether the service has carried it out. */
  readonly isUnanswered?: boolean
}

export interface Draft {
  /** What the editor shows. */
  readonly shown: DraftValues
  /** Of each value: what the service has, and what was sent since without an answer. */
  readonly mayHold: { readonly [Name in PartName]?: readonly DraftValues[Name][] }
  /** Why the last try to send a value failed, and what the user calls what was changed. */
  readonly failures: { readonly [Name in PartName]?: { readonly labels: readonly string[]; readonly error: unknown } }
  readonly signed?: Signed
  /** It is no draft any more: finalized from here, or by somebody else, or deleted. */
  readonly end?: 'finalized' | 'gone'
}

export type StandardSection = 'time' | 'materials' | 'description' | 'images' | 'distance'

/** Marked, so that a group of custom fields may be called "time" too. */
export type CustomSection = `custom:${string}`

/** One card of the editor. */
export type Section = StandardSection | CustomSection

/** The editor's own: which draft is open, and how it looks. */
export interface FeedState {
  readonly workOrderId?: string
  readonly editingSection?: Section
  /** The cards in the order in which they were added; a custom field by its id. */
  readonly feedSections: readonly (StandardSection | `field:${string}`)[]
  /** Offered beside the library for as long as the draft is open, also when no line uses them. */
  readonly singleUseMaterials?: readonly OfferedProduct[]
}

import type { WorkOrderDraft } from '@/core/api/fields'
import type { Route } from '@/core/navigation/params'
import type { WorkOrder } from '@/records/types/workOrders'

export interface StoredWorkOrder extends WorkOrder {
  /** The project of the milestone. Only a work order that was fetched on its own knows it. */
  readonly project_id?: string
}

export interface CreateWorkOrder {
  /** Where the work-order screens return to. */
  readonly baseRoute: Route
  /** Without a customer the user chooses one. A `location` key beats the customer's address, also without a value. */
  readonly workOrder?: Partial<Omit<WorkOrderDraft, 'starts_at'>>
}

export interface ShowDraft {
  readonly id: string
  readonly baseRoute: Route
}

export interface ShowFinalized {
  readonly id: string
  readonly baseRoute?: Route
  /** The document then has a back button in place of "Done". */
  readonly parentIsOverview?: boolean
}

export interface FetchWorkOrder {
  readonly id: string
  /** Related records besides the customer and the users of the hours, which always come along. */
  readonly include?: readonly ('materials.product' | 'custom_fields.value' | 'milestone' | 'project')[]
  readonly includes?: 'images'
}

export interface Finalize {
  readonly id: string
  readonly signature?: string
  /** The user would rather have the document than wait for pictures that can't be added or removed. */
  readonly despitePictures?: boolean
}

export interface Send {
  readonly id: string
  readonly mail_template_id?: string
  /** A former try got no answer: the customer may have the mail. */
  readonly isInDoubt?: boolean
}

/** Why a draft can't be finalized yet. */
export interface FinalizeBlocked {
  readonly id: string
  readonly reason: 'work_hours' | 'custom_fields'
  /** The labels of the required custom fields without an answer. */
  readonly fields?: readonly string[]
}

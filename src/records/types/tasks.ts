/*
 * Describes tasks and the types of work they are filed under. A task names its assignee, customer,
 * deal, milestone and project by reference, and each of these may be missing.
 */
import type { CustomerReference, Day, Identified, Quantity, Reference } from './common'
import type { CustomFieldValue } from './customFields'

export interface Task {
  readonly id: string
  readonly title: string
  readonly completed: boolean
  readonly description?: string | null
  readonly due_on: Day
  readonly work_type?: Identified | null
  /**
   * The unit is fixed to minutes: an hour and a half is a `value` of 90.
   */
  readonly estimated_duration?: Quantity<'min'> | null
  readonly assignee?: Reference<'user'> | null
  readonly customer?: CustomerReference | null
  readonly deal?: Reference<'deal'> | null
  readonly milestone?: Reference<'milestone'> | null
  readonly project?: Reference<'project'> | null
  readonly custom_fields?: readonly CustomFieldValue[] | null
}

export interface WorkType {
  readonly id: string
  readonly name: string
}

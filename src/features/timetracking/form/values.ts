import type { RootState } from '@/core/root/rootState'
import { invoicingMethods } from '@/records/projects/milestones/actions'
import type { CustomerReference, Identified, Reference } from '@/records/types/common'
import type { Milestone } from '@/records/types/projects'
import type { Task, WorkType } from '@/records/types/tasks'
import { selectTypesMap } from '@/records/workTypes/selectors'

/** A task brings only the id of its milestone along; the picker adds the customer of the project. */
export type PickedMilestone = Identified &
  Partial<Pick<Milestone, 'name' | 'invoicing_method'>> & { readonly customer?: CustomerReference | null }

/**
 * What the time is spent on. What isn't loaded is absent, what the user has emptied is null: a record that arrives late
 * then fills the first and leaves the second.
 */
export interface Picks {
  customer?: CustomerReference | null
  project?: Identified | null
  milestone?: PickedMilestone | null
  todo?: Task | null
}

/** What the forms of a timer and of a time record have in common. */
export interface TimeValues extends Picks {
  description: string
  workType?: (Identified & Partial<WorkType>) | null
  invoiceable?: boolean | null
  /** It may be of a kind that no field shows. */
  storedSubject?: Reference | null
  /** The user has picked or cleared a customer, a milestone or a task. */
  hasPicked?: boolean
}

/** One that the list doesn't hold is kept too, so that a save gives it back. */
export const workTypeOf = (state: RootState, { work_type }: { work_type?: Identified | null }) =>
  work_type ? (selectTypesMap(state)[work_type.id] ?? { id: work_type.id }) : undefined

/** The most exact of the picks; a customer goes as its whole record. Untouched, the stored subject goes back. */
export function subjectOf({ todo, milestone, customer, storedSubject, hasPicked }: TimeValues): Reference | null {
  if (!hasPicked) {
    const isCustomer = customer && customer.type === storedSubject?.type && customer.id === storedSubject.id
    return isCustomer ? customer : (storedSubject ?? null)
  }
  if (todo) return { type: 'todo', id: todo.id }
  return milestone ? { type: 'milestone', id: milestone.id } : (customer ?? null)
}

export const isNeverBilled = (milestone: PickedMilestone | null | undefined) =>
  milestone?.invoicing_method === invoicingMethods.NON_INVOICEABLE

// What a pick does to the other values.

export const afterCustomer = (): Partial<TimeValues> => ({ project: null, milestone: null, todo: null })

export const afterMilestone = (milestone: PickedMilestone | null): Partial<TimeValues> => ({
  todo: null,
  ...(milestone && { invoiceable: !isNeverBilled(milestone) }),
  ...(milestone?.customer && { customer: milestone.customer }),
})

/** One that the account no longer has is not taken over. Without the list nobody can tell, and it is. */
const workTypeIn = (workTypes: Readonly<Record<string, WorkType>>, { id }: Identified) =>
  Object.keys(workTypes).length > 0 ? (workTypes[id] ?? null) : { id }

export const afterTask = (task: Task | null, workTypes: Readonly<Record<string, WorkType>>): Partial<TimeValues> =>
  task
    ? {
        customer: task.customer ?? null,
        project: task.project ?? null,
        milestone: task.milestone ?? null,
        workType: task.work_type ? workTypeIn(workTypes, task.work_type) : null,
      }
    : {}

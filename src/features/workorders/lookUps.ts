import { isRefusal } from '@/core/api/error'
import type { Flow } from '@/core/kit/flow'
import { toList } from '@/core/kit/records'
import type { DraftValues, PartName } from '@/features/workorders/draft/types'
import type { TranslationKey } from '@/localisation/catalogue'
import { dateToAPIDate } from '@/localisation/dates'
import { handleFetchCompany } from '@/records/companies/flow'
import { handleFetchContact } from '@/records/contacts/flow'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'
import type { Address, AddressType, CustomerReference } from '@/records/types/common'
import type { Milestone } from '@/records/types/projects'

/** Finds a value that follows from another one. Without an outcome the user's choice can't be kept. */
interface LookUp {
  readonly follows: PartName
  readonly find: (shown: DraftValues) => Flow<DraftValues | { readonly whyNot: TranslationKey }>
}

/** For as long as a value is open: a new customer's place, and the phase of a new project. */
export const lookUps: { readonly [Name in PartName]?: LookUp } = {
  location: {
    follows: 'customer',
    *find({ customer }) {
      return { location: customer ? yield* detectCustomerLocation(customer) : null }
    },
  },
  phase: {
    follows: 'phase',
    *find({ phase }) {
      const project_id = phase?.project_id
      if (!project_id) return { phase: { project_id: null, milestone_id: null } }
      const result = yield* handleFetchMilestonesFlow({ payload: { project_id, status: MILESTONE_STATUS.OPEN } })
      if ('error' in result) throw result.error
      // Without a phase the project would stand in the editor and not on the document.
      const milestone = chooseMilestone(toList(result.milestones))
      return milestone ? { phase: { project_id, milestone_id: milestone.id } } : { whyNot: 'work_orders.no_open_phase' }
    },
  },
}

/** Where the customer is visited, else where it resides. Nowhere when the user may not see that. */
export function* detectCustomerLocation({ type, id }: CustomerReference): Flow<Address | null> {
  const loaded = yield* type === 'contact' ? handleFetchContact({ payload: id }) : handleFetchCompany({ payload: id })
  if ('error' in loaded) {
    if (isRefusal(loaded.error)) return null
    throw loaded.error
  }
  const { addresses } = 'contact' in loaded ? loaded.contact : loaded.company
  const lastOf = (wanted: AddressType) => addresses?.findLast((entry) => entry.type === wanted)?.address
  return lastOf('visiting') ?? lastOf('primary') ?? null
}

/** The phase that is due next, today included; else the one that was due last; else one without a date. */
export function chooseMilestone(milestones: readonly Milestone[], now = new Date()): Milestone | undefined {
  const today = dateToAPIDate(now)
  const dated = milestones.filter(({ due_on }) => due_on).sort((one, other) => one.due_on.localeCompare(other.due_on))
  return dated.find(({ due_on }) => due_on >= today) ?? dated.at(-1) ?? milestones[0]
}

import type { Flow } from '@/core/kit/flow'
import { toList } from '@/core/kit/records'
import type { DraftValues, PartName } from '@/features/workorders/draft/types'
import { chooseMilestone } from '@/features/workorders/header/milestone'
import { detectCustomerLocation } from '@/features/workorders/header/location'
import type { TranslationKey } from '@/localisation/catalogue'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'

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

/*
 * Names the statuses and invoicing methods of milestones, and defines the actions with which
 * milestones are asked for or put straight into the store.
 */
import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Milestone } from '@/records/types/projects'

export const MILESTONE_STATUS = { OPEN: 'open', CLOSED: 'closed' } as const

export const invoicingMethods = {
  TIME_AND_MATERIALS: 'time_and_materials',
  FIXED_PRICE: 'fixed_price',
  NON_INVOICEABLE: 'non_invoiceable',
} as const

/**
 * The fields go together into one filter; a request without a payload still sends that filter,
 * with each of them undefined.
 */
export interface FetchMilestones {
  readonly project_id?: string
  readonly ids?: readonly string[]
  readonly status?: Milestone['status']
}

const actionTypes = {
  STORE_MILESTONES: 'brevano/Projects/STORE_MILESTONES',
}

export const actionCreators = {
  fetchMilestones: requestActions<FetchMilestones | void, Collection<Milestone>>('brevano/Projects/FETCH_MILESTONES'),
  /** For milestones that came with a reply for something else: they only fill the store. */
  storeMilestones: creator<Collection<Milestone>>(actionTypes.STORE_MILESTONES),
}

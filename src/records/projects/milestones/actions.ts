import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import type { Milestone } from '@/records/types/projects'

export const MILESTONE_STATUS = { OPEN: 'open', CLOSED: 'closed' } as const

export const invoicingMethods = {
  TIME_AND_MATERIALS: 'time_and_materials',
  FIXED_PRICE: 'fixed_price',
  NON_INVOICEABLE: 'non_invoiceable',
} as const

export interface FetchMilestones {
  readonly project_id?: string
  readonly ids?: readonly string[]
  readonly status?: Milestone['status']
}

export const actionTypes = {
  FETCH_MILESTONES_REQUEST: 'brevano/Projects/FETCH_MILESTONES_REQUEST',
  FETCH_MILESTONES_SUCCESS: 'brevano/Projects/FETCH_MILESTONES_SUCCESS',
  FETCH_MILESTONES_FAILURE: 'brevano/Projects/FETCH_MILESTONES_FAILURE',
  STORE_MILESTONES: 'brevano/Projects/STORE_MILESTONES',
}

export const actionCreators = {
  fetchMilestonesRequest: creator<FetchMilestones | void>(actionTypes.FETCH_MILESTONES_REQUEST),
  fetchMilestonesSuccess: creator<Collection<Milestone>>(actionTypes.FETCH_MILESTONES_SUCCESS),
  fetchMilestonesFailure: creator<unknown>(actionTypes.FETCH_MILESTONES_FAILURE),
  /** For milestones that came with a reply for something else: they only fill the store. */
  storeMilestones: creator<Collection<Milestone>>(actionTypes.STORE_MILESTONES),
}

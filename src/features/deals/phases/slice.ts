/*
 * Holds the deal phases and how their fetch stands. A new request clears the last error, and a
 * success replaces the whole list.
 */
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/deals/phases/actions'
import type { DealPhase } from '@/records/types/deals'

export interface DealPhasesState {
  /** In the order of the pipeline. */
  dealPhases: readonly DealPhase[]
  /**
   * Tells a list that came empty from one that never came. No action sets it back, so after a
   * failed renewal the earlier phases still count.
   */
  hasCome: boolean
  isFetching: boolean
  errors: unknown
}

export const dealPhasesReducer = createReducer(
  slice<DealPhasesState>({ dealPhases: [], hasCome: false, isFetching: false, errors: null }),
  on(actionCreators.fetchDealPhases.request, (state) => patch(state, { isFetching: true, errors: null })),
  on(actionCreators.fetchDealPhases.success, (state, dealPhases) =>
    patch(state, { isFetching: false, hasCome: true, dealPhases }),
  ),
  on(actionCreators.fetchDealPhases.failure, (state, errors) => patch(state, { isFetching: false, errors })),
)

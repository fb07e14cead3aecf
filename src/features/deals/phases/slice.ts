import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/deals/phases/actions'
import type { DealPhase } from '@/records/types/deals'

export interface DealPhasesState {
  /** In the order of the pipeline. */
  dealPhases: readonly DealPhase[]
  isFetching: boolean
  errors: unknown
}

export const dealPhasesReducer = createReducer(
  slice<DealPhasesState>({ dealPhases: [], isFetching: false, errors: null }),
  on(actionCreators.fetchDealPhasesRequest, (state) => patch(state, { isFetching: true, errors: null })),
  on(actionCreators.fetchDealPhasesSuccess, (state, dealPhases) => patch(state, { isFetching: false, dealPhases })),
  on(actionCreators.fetchDealPhasesFailure, (state, errors) => patch(state, { isFetching: false, errors })),
)

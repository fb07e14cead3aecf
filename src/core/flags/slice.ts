/*
 * Keeps the flags of the last successful answer beside the state of their request, so that a new
 * request or a failed one leaves the earlier flags readable.
 */
import { actionCreators, type FeatureFlags } from '@/core/flags/actions'
import { createReducer, on } from '@/core/kit/reducer'
import { failed, idle, loaded, type Loading } from '@/core/kit/requestState'

export interface FeatureFlagsState extends Loading {
  /**
   * Replaced whole by each success, not merged: a flag missing from the newer answer is gone.
   */
  items: FeatureFlags
}

export const featureFlagsReducer = createReducer<FeatureFlagsState>(
  { items: {}, ...idle },
  on(actionCreators.fetchFeatureFlagsRequest, (state) => ({ ...state, isLoading: true })),
  on(actionCreators.fetchFeatureFlagsSuccess, (state, items) => ({ ...state, ...loaded, items })),
  on(actionCreators.fetchFeatureFlagsFailure, (state, error) => ({ ...state, ...failed(error) })),
)

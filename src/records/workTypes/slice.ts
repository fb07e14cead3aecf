/*
 * Keeps the fetched work types and the state of their request. A new request or a failure leaves
 * the earlier list in place; only a success replaces it.
 */
import { createReducer, on } from '@/core/kit/reducer'
import { failed, idle, loaded, loading, type Loading } from '@/core/kit/requestState'
import type { WorkType } from '@/records/types/tasks'
import { actionCreators } from '@/records/workTypes/actions'

export interface WorkTypesState extends Loading {
  /** In the service's own order. */
  types: readonly WorkType[]
  /**
   * Tells an empty list that was fetched from one never fetched. No later failure takes it back.
   */
  hasCome: boolean
}

const initialState: WorkTypesState = { types: [], hasCome: false, ...idle }

export const workTypesReducer = createReducer(
  initialState,
  on(actionCreators.fetchWorkTypes.request, (state) => ({ ...state, ...loading })),
  on(actionCreators.fetchWorkTypes.success, (state, types) => ({ ...state, types, hasCome: true, ...loaded })),
  on(actionCreators.fetchWorkTypes.failure, (state, error) => ({ ...state, ...failed(error) })),
)

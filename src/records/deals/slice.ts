import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'
import { actionCreators as actions, fetchAllDealsSuccess, fetchMyDealsSuccess } from '@/records/deals/actions'
import type { Deal } from '@/records/types/deals'

export interface DealsState {
  /** Every deal ever received. */
  byId: RecordsById<Deal>
  /** Of fetches and saves alike. */
  isFetching: boolean
  errors: unknown
  currentPage: number
}

export const initialState = slice<DealsState>({ byId: noRecords(), isFetching: false, errors: null, currentPage: 1 })

export const dealsReducer = createReducer(
  initialState,
  on(
    [actions.fetchDealRequest, actions.updateDealRequest, actions.deleteDealRequest, actions.addDealRequest],
    (state) => patch(state, { isFetching: true, errors: null }),
  ),
  on(actions.fetchDealsRequest, (state, query) =>
    patch(state, { isFetching: true, errors: null, currentPage: query?.page?.number ?? 1 }),
  ),
  on(
    [
      actions.fetchDealFailure,
      actions.fetchDealsFailure,
      actions.updateDealFailure,
      actions.deleteDealFailure,
      actions.addDealFailure,
    ],
    (state, errors) => patch(state, { isFetching: false, errors }),
  ),
  on(actions.fetchDealSuccess, (state, deal) =>
    patch(state, { isFetching: false, byId: replaceRecord(state.get('byId'), deal) }),
  ),
  on(actions.fetchDealsSuccess, (state, deals) =>
    patch(state, { isFetching: false, byId: mergeRecordsDeeply(state.get('byId'), deals) }),
  ),
  on([fetchAllDealsSuccess, fetchMyDealsSuccess], (state, deals) =>
    patch(state, { byId: mergeRecordsDeeply(state.get('byId'), deals) }),
  ),
  on([actions.updateDealSuccess, actions.addDealSuccess], (state) => patch(state, { isFetching: false })),
  on(actions.deleteDealSuccess, (state, id) => patch(state, { isFetching: false, byId: state.get('byId').delete(id) })),
  // A logout ends what is under way, without an outcome.
  on(logout, (state) => patch(state, { isFetching: false })),
)

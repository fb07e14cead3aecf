import { mergeRecords, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/deals/sources/actions'
import type { DealSource } from '@/records/types/deals'

export interface DealSourcesState {
  byId: RecordsById<DealSource>
  isFetching: boolean
  errors: unknown
}

export const dealSourcesReducer = createReducer(
  slice<DealSourcesState>({ byId: noRecords(), isFetching: false, errors: null }),
  on(actionCreators.fetchDealSources.request, (state) => patch(state, { isFetching: true, errors: null })),
  on(actionCreators.fetchDealSources.success, (state, sources) =>
    patch(state, { isFetching: false, byId: mergeRecords(noRecords<DealSource>(), sources) }),
  ),
  on(actionCreators.fetchDealSources.failure, (state, errors) => patch(state, { isFetching: false, errors })),
)

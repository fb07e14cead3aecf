/*
 * Holds the deal sources by their id and how their fetch stands. A failure keeps the sources that
 * had come before.
 */
import { mergeRecords, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/features/deals/sources/actions'
import type { DealSource } from '@/records/types/deals'

export interface DealSourcesState {
  byId: RecordsById<DealSource>
  /**
   * True from the first success on. A renewal under way doesn't reset it, so the field of the deal
   * form stays in place meanwhile.
   */
  hasCome: boolean
  isFetching: boolean
  errors: unknown
}

/**
 * The new sources are merged into an empty collection, not into `state.byId`: one that the service
 * no longer returns would otherwise stay.
 */
export const dealSourcesReducer = createReducer(
  slice<DealSourcesState>({ byId: noRecords(), hasCome: false, isFetching: false, errors: null }),
  on(actionCreators.fetchDealSources.request, (state) => patch(state, { isFetching: true, errors: null })),
  on(actionCreators.fetchDealSources.success, (state, sources) =>
    patch(state, { isFetching: false, hasCome: true, byId: mergeRecords(noRecords<DealSource>(), sources) }),
  ),
  on(actionCreators.fetchDealSources.failure, (state, errors) => patch(state, { isFetching: false, errors })),
)

/*
 * Holds call outcomes from two sources in one collection, and remembers separately which of them
 * the list named. Both sources merge into what is there, so neither removes the other's records.
 */
import { mergeRecordsDeeply, noRecords, type RecordsById, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { failed, idle, loaded, type Loading, loading } from '@/core/kit/requestState'
import { actionCreators } from '@/records/callOutcomes/actions'
import type { CallOutcome } from '@/records/types/calendar'

export interface CallOutcomesState extends Loading {
  byId: RecordsById<CallOutcome>
  /** Those of the list, once that has come. */
  listedIds: readonly string[] | undefined
}

/**
 * If the list brings a and b, and a call brings c, byId holds three while listedIds stays a and b.
 * So c can be shown with its call but isn't offered as a choice.
 */
export const callOutcomesReducer = createReducer(
  slice<CallOutcomesState>({ byId: noRecords(), listedIds: undefined, ...idle }),
  on(actionCreators.fetchCallOutcomesList.request, (state) => patch(state, loading)),
  on(actionCreators.fetchCallOutcomesList.success, (state, outcomes) =>
    patch(state, { ...loaded, byId: mergeRecordsDeeply(state.get('byId'), outcomes), listedIds: toIds(outcomes) }),
  ),
  on(actionCreators.storeCallOutcomes, (state, outcomes) =>
    patch(state, { byId: mergeRecordsDeeply(state.get('byId'), outcomes) }),
  ),
  on(actionCreators.fetchCallOutcomesList.failure, (state, error) => patch(state, failed(error))),
)

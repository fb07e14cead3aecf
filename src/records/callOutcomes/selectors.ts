/*
 * Reads call outcomes from the store, keeping apart all those known by id and those that the
 * account's list holds.
 */
import { createSelector } from 'reselect'
import { pickRecords } from '@/core/kit/pickRecords'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/callOutcomes/actions'

export const selectById = (state: RootState) => state.callOutcomes.get('byId')
const selectIsLoading = (state: RootState) => state.callOutcomes.get('isLoading')
const selectError = (state: RootState) => state.callOutcomes.get('error')

const selectListedIds = (state: RootState) => state.callOutcomes.get('listedIds')

/**
 * Before the list has come this gives no outcomes, even if some were stored with a call.
 */
export const selectCallOutcomesList = createSelector([selectById, selectListedIds], (byId, ids = []) =>
  pickRecords(byId, ids),
)

export const callOutcomeList: ReferenceList = {
  ask: () => actionCreators.fetchCallOutcomesList.request(),
  // An empty list has come too; only undefined means that it hasn't.
  selectHasCome: (state) => selectListedIds(state) !== undefined,
  selectIsLoading,
  selectError,
}

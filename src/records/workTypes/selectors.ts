/*
 * Reads the work types out of the root state: as a list, as a map by id, and as a `ReferenceList`
 * that can ask for them and tell how their request stands.
 */
import { createSelector } from 'reselect'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import type { WorkType } from '@/records/types/tasks'
import { actionCreators } from '@/records/workTypes/actions'

const selectWorkTypesState = (state: RootState) => state.workTypes
export const selectTypes = (state: RootState) => selectWorkTypesState(state).types
const selectIsLoading = (state: RootState) => selectWorkTypesState(state).isLoading
const selectError = (state: RootState) => selectWorkTypesState(state).error

/**
 * Built anew only when the list itself is replaced. Of two types with one id the later would win.
 */
export const selectTypesMap = createSelector([selectTypes], (types): Readonly<Record<string, WorkType>> =>
  Object.fromEntries(types.map((type) => [type.id, type])),
)

export const workTypeList: ReferenceList = {
  ask: () => actionCreators.fetchWorkTypes.request(),
  selectHasCome: (state) => selectWorkTypesState(state).hasCome,
  selectIsLoading,
  selectError,
}

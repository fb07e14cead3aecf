import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import type { WorkType } from '@/records/types/tasks'

export const selectWorkTypesState = (state: RootState) => state.workTypes
export const selectTypes = (state: RootState) => selectWorkTypesState(state).types
export const selectIsLoading = (state: RootState) => selectWorkTypesState(state).isLoading
export const selectError = (state: RootState) => selectWorkTypesState(state).error

export const selectTypesMap = createSelector([selectTypes], (types): Readonly<Record<string, WorkType>> =>
  Object.fromEntries(types.map((type) => [type.id, type])),
)

import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'

export const selectById = (state: RootState) => state.callOutcomes.get('byId')
export const selectIsLoading = (state: RootState) => state.callOutcomes.get('isLoading')
export const selectError = (state: RootState) => state.callOutcomes.get('error')

export const selectCallOutcomesList = createSelector([selectById], (byId) => [...byId.values()])

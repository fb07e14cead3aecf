/*
 * Reads the call outcomes, as an array that is rebuilt only when `byId` changes.
 */
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'

export const selectById = (state: RootState) => state.callOutcomes.get('byId')

export const selectCallOutcomesList = createSelector([selectById], (byId) => [...byId.values()])

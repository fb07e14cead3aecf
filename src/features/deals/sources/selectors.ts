import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'

export const selectById = (state: RootState) => state.dealSources.get('byId')

export const selectDealSources = createSelector([selectById], (byId) => [...byId.values()])

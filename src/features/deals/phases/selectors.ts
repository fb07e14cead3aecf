import type { RootState } from '@/core/root/rootState'

export const selectDealPhases = (state: RootState) => state.dealPhases.get('dealPhases')

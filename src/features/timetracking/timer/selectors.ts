import type { RootState } from '@/core/root/rootState'

export const selectTimer = (state: RootState) => state.timerDomain.get('timer')
export const selectIsFetching = (state: RootState) => state.timerDomain.get('isFetching')

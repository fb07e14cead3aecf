/*
 * Reads the running timer, its id and the fetching flag from the timer's state.
 */
import type { RootState } from '@/core/root/rootState'

export const selectTimer = (state: RootState) => state.timerDomain.get('timer')
export const selectTimerId = (state: RootState) => selectTimer(state)?.id
export const selectIsFetching = (state: RootState) => state.timerDomain.get('isFetching')

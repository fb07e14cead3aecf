import type { RootState } from '@/core/root/rootState'

export const selectCallsById = (state: RootState) => state.calls.get('byId')
export const selectCallsByEventId = (state: RootState) => state.calls.get('byEventId')

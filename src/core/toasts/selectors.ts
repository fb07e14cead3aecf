import type { RootState } from '@/core/root/rootState'

export const selectToasts = (state: RootState) => state.toasts.get('toasts')

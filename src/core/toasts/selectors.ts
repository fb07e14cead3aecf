import type { RootState } from '@/core/root/rootState'

export const selectToasts = (state: RootState) => state.toasts.get('toasts')

/** A toast waits for the user's decision. */
export const selectHasLastingOffer = (state: RootState) =>
  selectToasts(state).some(({ customAction, hideAfterTimeout = true }) => customAction && !hideAfterTimeout)

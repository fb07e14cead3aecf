import { useSyncExternalStore } from 'react'
import { countRenewals, watchRenewals } from '@/core/kit/writes'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** What `useShowing` gives at this moment for a screen in front. */
export const currentShowing = () => countRenewals() + 1

/**
 * For an effect that loads what a screen shows: 0 while the screen isn't in front, and otherwise a number that changes
 * whenever what is on show may be outdated: by a write, or because the user has been away. In a flow that is `onShow`.
 * With `once` the screen counts as in front as long as it is open.
 */
export function useShowing({ once = false } = {}): number {
  const isInFront = useIsScreenInFront() || once
  return useSyncExternalStore(watchRenewals, () => (isInFront ? currentShowing() : 0))
}

import { useSyncExternalStore } from 'react'
import { countRenewals, watchRenewals } from '@/core/kit/writes'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** What `useShowing` gives at this moment for a screen in front. */
export const currentShowing = () => countRenewals() + 1

/**
 * For an effect that loads what a screen shows: 0 while the screen isn't in front, and otherwise a number that changes
 * whenever a write has outdated what is on show. In a flow that is `onShow`.
 */
export function useShowing(): number {
  const isInFront = useIsScreenInFront()
  return useSyncExternalStore(watchRenewals, () => (isInFront ? currentShowing() : 0))
}

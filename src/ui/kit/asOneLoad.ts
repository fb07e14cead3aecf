import type { LoadStatus } from '@/ui/kit/useLoad'

/** For a screen with several loads and one line to tell of them: the first failure, and a "Retry" for all that failed. */
export function asOneLoad(loads: readonly LoadStatus[]) {
  const failed = loads.filter(({ error }) => error)
  return {
    isPending: loads.some(({ isPending }) => isPending),
    error: failed[0]?.error,
    retry: () => failed.forEach(({ retry }) => retry()),
  }
}

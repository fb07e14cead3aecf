import { useState, useSyncExternalStore } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { isRenewalAwaited, watchRenewals } from '@/core/kit/writes'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'

/** `useLoad` for a form that reads its own record: once, after the writes that the user has left behind on the way. */
export function useFormLoad<P, R>(actions: RequestActions<P, R>, payload: NoInfer<P>): LoadStatus {
  const [waits, setWaits] = useState(isRenewalAwaited)
  const stillWaits = useSyncExternalStore(watchRenewals, () => waits && isRenewalAwaited())
  if (waits && !stillWaits) setWaits(false)
  const load = useLoad(actions, payload, { once: true, skip: waits })
  return { ...load, isPending: waits || load.isPending }
}

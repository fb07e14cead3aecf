import { useSyncExternalStore } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { isRenewalAwaited, watchRenewals } from '@/core/kit/writes'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

export interface RecordLoad extends LoadStatus {
  /** The user has come here while a write was under way. The record is asked again when that has ended. */
  readonly awaitsSave: boolean
  /** The record is the service's latest word. Only then may a form start from it: a save writes old values back. */
  readonly isCurrent: boolean
}

/** `useLoad` for a record that can be changed from its screen. */
export function useRecordLoad<P, R>(
  actions: RequestActions<P, R>,
  payload: NoInfer<P>,
  { skip = false } = {},
): RecordLoad {
  const load = useLoad(actions, payload, { skip })
  const isWanted = useIsScreenInFront() && !skip
  const awaitsSave = useSyncExternalStore(watchRenewals, () => isWanted && isRenewalAwaited())
  return { ...load, awaitsSave, isCurrent: !awaitsSave && !load.isPending && !load.error }
}

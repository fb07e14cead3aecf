import { useSyncExternalStore } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { type Change, isRenewalAwaited, watchRenewals } from '@/core/kit/writes'
import { type LoadOptions, type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { type Renewed, useRenewed } from '@/ui/kit/useRenewed'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

export interface RecordLoad extends LoadStatus {
  /** A write that changes it was under way when the user came here. When that has ended, it is asked again. */
  readonly awaitsSave: boolean
  /** For `whenRenewed`. */
  readonly renewed: Renewed
}

interface Options extends LoadOptions {
  /** What is loaded. Only writes that change it are waited for. */
  of: Change
}

/** `useLoad` for a record that can be changed from its screen. */
export function useRecordLoad<P, R>(
  actions: RequestActions<P, R>,
  payload: NoInfer<P>,
  { of, ...options }: Options,
): RecordLoad & { readonly value: R | undefined } {
  const load = useLoad(actions, payload, options)
  const awaitsSave = useAwaitsSave(of) && !options.skip
  return { ...load, awaitsSave, renewed: useRenewed({ ...load, awaitsSave }) }
}

/** Whether the user has left a write behind that hasn't ended yet: any, or one that changes this. */
export function useAwaitsSave(of?: Change) {
  const isInFront = useIsScreenInFront()
  return useSyncExternalStore(watchRenewals, () => isInFront && isRenewalAwaited(of))
}

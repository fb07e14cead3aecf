import { useSyncExternalStore } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { isRenewalAwaited, watchRenewals, type Write } from '@/core/kit/writes'
import { type LoadOptions, type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { type Renewed, useRenewed } from '@/ui/kit/useRenewed'

export interface RecordLoad extends LoadStatus {
  /** A save of it was under way when the user came here. When that has ended, it is asked again. */
  readonly awaitsSave: boolean
  /** For `whenRenewed`. */
  readonly renewed: Renewed
}

interface Options extends LoadOptions {
  /** The ids of what is on show. No other record's save is waited for. */
  of: readonly string[]
}

/** `useLoad` for a record that can be changed from its screen. */
export function useRecordLoad<P, R>(
  actions: RequestActions<P, R>,
  payload: NoInfer<P>,
  { of, ...options }: Options,
): RecordLoad & { readonly value: R | undefined } {
  const load = useLoad(actions, payload, options)
  const awaitsSave = useAwaitsSave(({ ids }) => of.some((id) => ids.includes(id)))
  return { ...load, awaitsSave, renewed: useRenewed({ ...load, awaitsSave }) }
}

/** Whether the user has left a write behind that counts here, and that hasn't ended yet. */
export const useAwaitsSave = (counts: (write: Write) => boolean) =>
  useSyncExternalStore(watchRenewals, () => isRenewalAwaited(counts))

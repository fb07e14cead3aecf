import { useEffect, useMemo, useState } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { savesUnderWay } from '@/ui/kit/savesUnderWay'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

export interface RecordLoad extends LoadStatus {
  /** The user has come here while a save was under way. The record is asked again when that has ended. */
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
  const { retry } = load
  const isWanted = useIsScreenInFront() && !skip
  const saves = useMemo(() => (isWanted ? savesUnderWay() : undefined), [isWanted])
  const [ended, setEnded] = useState<typeof saves>()

  // However a save ends: one whose reply got lost may have been stored all the same.
  useEffect(() => {
    let isAwaited = true
    void saves?.then(() => {
      if (!isAwaited) return
      retry()
      setEnded(saves)
    })
    return () => void (isAwaited = false)
  }, [retry, saves])

  const awaitsSave = saves !== undefined && saves !== ended
  return { ...load, awaitsSave, isCurrent: !awaitsSave && !load.isPending && !load.error }
}

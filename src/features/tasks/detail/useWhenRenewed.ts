import { useEffect, useState } from 'react'
import { useLatest } from '@/ui/kit/useLatest'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/**
 * A record stays on the screen while it is renewed, but a form must not start from it then: saving would take back the
 * change that is on its way. A press waits for the load to end, and gets the record as it is by then.
 */
export function useWhenRenewed<R>(record: R, load: LoadStatus) {
  const [waiting, setWaiting] = useState<{ act?: (record: R) => void }>()
  const latest = useLatest({ record, isInFront: useIsScreenInFront() })

  useEffect(() => {
    if (!waiting || load.isPending) return
    setWaiting(undefined)
    if (latest.current.isInFront) waiting.act?.(latest.current.record)
  }, [latest, load.isPending, waiting])

  return {
    isWaiting: Boolean(waiting) && load.isPending,
    whenRenewed: (act?: (record: R) => void) => setWaiting({ act }),
  }
}

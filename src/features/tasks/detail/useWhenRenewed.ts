import { useEffect, useState } from 'react'
import { useLatest } from '@/ui/kit/useLatest'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/**
 * A record stays on the screen while it is renewed, but a form must not start from it then: saving would take back the
 * change that is on its way. A press waits for the load to end, and gets the record as it is by then.
 */
export function useWhenRenewed<R>(record: R, load: LoadStatus) {
  const [press, setPress] = useState<{ act?: (record: R) => void; isDue: boolean }>()
  const latest = useLatest({ record, isInFront: useIsScreenInFront() })
  const isWaiting = press?.isDue === false
  if (isWaiting && !load.isPending) setPress({ ...press, isDue: true })

  useEffect(() => {
    if (press?.isDue && latest.current.isInFront) press.act?.(latest.current.record)
  }, [latest, press])

  return { isWaiting, whenRenewed: (act?: (record: R) => void) => setPress({ act, isDue: false }) }
}

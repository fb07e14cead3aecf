import { useEffect, useState } from 'react'
import { useLatest } from '@/ui/kit/useLatest'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/**
 * A record stays on the screen while it is renewed, but a form must not start from it then: saving would take back the
 * change that is on its way. A press waits for the load to end, and gets the record as it is by then. After a failed
 * load it asks again, and comes to nothing when that fails too.
 */
export function useWhenRenewed<R>(record: R, load: RecordLoad) {
  const [press, setPress] = useState<{ act?: (record: R) => void; isDue: boolean }>()
  const latest = useLatest({ record, isInFront: useIsScreenInFront() })
  const isWaiting = press?.isDue === false
  if (isWaiting && !load.isPending && !load.awaitsSave) setPress(load.isCurrent ? { ...press, isDue: true } : undefined)

  useEffect(() => {
    if (press?.isDue && latest.current.isInFront) press.act?.(latest.current.record)
  }, [latest, press])

  function whenRenewed(act?: (record: R) => void) {
    if (load.error) load.retry()
    setPress({ act, isDue: false })
  }

  return { isWaiting, whenRenewed }
}

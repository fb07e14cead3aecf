import { useEffect, useState } from 'react'
import { showLoadError } from '@/core/toasts/showError'
import { useLatest } from '@/ui/kit/useLatest'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

interface Press<R, Part> {
  /** The load that it starts from, and one that it only lets end. */
  parts: readonly [needed: Part, awaited?: Part]
  act?: (record: R) => void
  isDue: boolean
}

/**
 * A record stays on the screen while it is renewed, but a form must not start from it then: saving would take back the
 * change that is on its way. A press waits for the load that it starts from, and gets the record as it is by then.
 * After a failed load it asks again, and says so when that fails too.
 */
export function useWhenRenewed<R, Part extends string>(record: R, loads: Record<Part, RecordLoad>) {
  const [press, setPress] = useState<Press<R, Part>>()
  const latest = useLatest({ record, loads, isInFront: useIsScreenInFront() })
  const isUnderWay = (part?: Part) => part !== undefined && (loads[part].isPending || loads[part].awaitsSave)
  const isWaiting = press?.isDue === false
  if (isWaiting && !press.parts.some(isUnderWay)) setPress({ ...press, isDue: true })

  useEffect(() => {
    const { record, loads, isInFront } = latest.current
    if (!press?.isDue || !press.act || !isInFront) return
    const { error } = loads[press.parts[0]]
    if (error) showLoadError(error)
    else press.act(record)
  }, [latest, press])

  function whenRenewed(parts: Press<R, Part>['parts'], act?: (record: R) => void) {
    for (const part of parts) if (part && loads[part].error) loads[part].retry()
    setPress({ parts, act, isDue: false })
  }

  return { isWaiting, whenRenewed }
}

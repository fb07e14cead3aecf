import { useCallback, useRef, useState } from 'react'
import { showLoadError } from '@/core/toasts/showError'
import { useLatest } from '@/ui/kit/useLatest'
import type { Renewed } from '@/ui/kit/useRenewed'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** Acts on the record as it is when all that the press starts from has been renewed: the record's own load unless told. */
export type WhenRenewed<View> = (act: (record: View) => void, needs?: readonly Renewed[]) => void

/**
 * A record stays on the screen while it is renewed, but a form must not start from it then, and what has been done
 * already must not be done twice. So a press waits; when the renewal fails, it says so, and the next press tries again.
 */
export function useWhenRenewed<View>(record: View | undefined, renewed: Renewed) {
  const [isWaiting, setIsWaiting] = useState(false)
  const latest = useLatest({ record, isInFront: useIsScreenInFront() })
  const lastPress = useRef(0)

  const whenRenewed: WhenRenewed<View> = useCallback(
    (act, needs = [renewed]) => {
      const own = (lastPress.current += 1)
      const waits = needs.flatMap((wait) => wait() ?? [])
      setIsWaiting(waits.length > 0)
      const end = (error?: unknown) => {
        const { record, isInFront } = latest.current
        if (!isInFront) return
        if (error) showLoadError(error)
        else if (record) act(record)
      }
      if (waits.length === 0) return end()
      void Promise.all(waits).then((errors) => {
        if (own !== lastPress.current) return
        setIsWaiting(false)
        end(errors.find(Boolean))
      })
    },
    [latest, renewed],
  )
  return { isWaiting, whenRenewed }
}

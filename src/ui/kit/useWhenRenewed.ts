import { useCallback, useRef, useState } from 'react'
import { showLoadError } from '@/core/toasts/showError'
import { countViewChanges, noteViewChange } from '@/platform/doublePress'
import { useLatest } from '@/ui/kit/useLatest'
import type { Renewed } from '@/ui/kit/useRenewed'

/** Opens something from the record when all that it starts from has been renewed: the record's own load unless told. */
export type WhenRenewed<View> = (open: (record: View) => void, needs?: readonly Renewed[]) => void

/**
 * For a press that opens something: a form, a picker, a question. A record stays on the screen while it is renewed, but
 * none of these must start from it then. So the press waits, and lapses when the view has changed meanwhile, as by the
 * next such press. When the renewal fails, it says so, and the next press tries again.
 */
export function useWhenRenewed<View>(record: View | undefined, renewed: Renewed) {
  const [waiting, setWaiting] = useState(0)
  const latest = useLatest(record)
  const pressedIn = useRef<number>(undefined)

  const whenRenewed: WhenRenewed<View> = useCallback(
    (open, needs = [renewed]) => {
      noteViewChange()
      const view = countViewChanges()
      pressedIn.current = view
      const waits = needs.flatMap((wait) => wait() ?? [])
      const end = (error?: unknown) => {
        if (view !== countViewChanges()) return
        if (error) showLoadError(error)
        else if (latest.current) open(latest.current)
      }
      if (waits.length === 0) return end()
      setWaiting((count) => count + 1)
      void Promise.all(waits).then((errors) => {
        setWaiting((count) => count - 1)
        end(errors.find(Boolean))
      })
    },
    [latest, renewed],
  )
  return {
    isWaiting: waiting > 0,
    /** The last press waits and hasn't lapsed: the same one again would only begin anew. */
    stillCounts: () => waiting > 0 && pressedIn.current === countViewChanges(),
    whenRenewed,
  }
}

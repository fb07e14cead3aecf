import { useLayoutEffect } from 'react'
import { noteViewChange } from '@/platform/doublePress'

/** For what lies over a screen: the second half of a double press does nothing on it, nor on what it uncovers. */
export function useViewChange() {
  useLayoutEffect(() => {
    noteViewChange()
    return noteViewChange
  }, [])
}

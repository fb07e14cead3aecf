import { useEffect, useRef } from 'react'
import { useLatest } from '@/ui/kit/useLatest'

/** Each call puts off the search; it ends with the field, so that no search starts for a screen that is gone. */
export function useSearchLater(onSearch: ((text: string) => void) | undefined, delay: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const latest = useLatest(onSearch)
  useEffect(() => () => clearTimeout(timer.current), [])
  return (text: string) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => latest.current?.(text), delay)
  }
}

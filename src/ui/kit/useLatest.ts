import { useEffect, useRef } from 'react'

/** A value as it was at the last drawing, for what runs later: a timer, a listener. */
export function useLatest<T>(value: T) {
  const latest = useRef(value)
  useEffect(() => {
    latest.current = value
  })
  return latest
}

import { useEffect, useMemo } from 'react'
import { useLatest } from '@/ui/kit/useLatest'

const REPORT_DELAY_MS = 200

const waiting = new Set<() => void>()

/** Has every field report what it still holds back. Whoever saves calls this first; `FormScreen` does. */
export function flushLateReports() {
  for (const flush of waiting) flush()
}

/** Reports only the last value of a burst of changes; at once when it is flushed, or when its field goes. */
export function useLateReport<Value>(onChange: (value: Value) => void) {
  const latest = useLatest(onChange)
  const late = useMemo(() => createLateReport((value: Value) => latest.current(value)), [latest])
  useEffect(() => late.flush, [late])
  return late
}

function createLateReport<Value>(send: (value: Value) => void) {
  let held: { value: Value; timer: ReturnType<typeof setTimeout> } | undefined
  function flush() {
    if (!held) return
    const { value, timer } = held
    held = undefined
    clearTimeout(timer)
    waiting.delete(flush)
    send(value)
  }
  function report(value: Value) {
    clearTimeout(held?.timer)
    held = { value, timer: setTimeout(flush, REPORT_DELAY_MS) }
    waiting.add(flush)
  }
  return { report, flush }
}

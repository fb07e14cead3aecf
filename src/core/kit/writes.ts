import type { Flow } from '@/core/kit/flow'

/**
 * The writes that have no answer yet. A write goes on when the user leaves its screen, so what the next screen reads may
 * be from before it. When such a write ends, however it ends, what is on show is renewed. So it is after a lost answer,
 * wherever the user is: the service may have done the work.
 *
 * The client notes every call that changes something. Whoever makes one write of several calls notes the whole.
 */

const underWay = new Set<object>()
const leftBehind = new Set<object>()
let isRenewalDue = false
let renewals = 0

const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

/** Gives what to call when the write has ended. */
export function noteWrite(): (end?: { isInDoubt: boolean }) => void {
  const write = {}
  underWay.add(write)
  return (end) => {
    underWay.delete(write)
    if (leftBehind.delete(write) || end?.isInDoubt) renewSoon()
  }
}

/** For a chain of calls that no `useRequest` has sent and no `Lane` runs. */
export function* asOneWrite<R>(chain: Flow<R>): Flow<R> {
  const endWrite = noteWrite()
  try {
    return yield* chain
  } finally {
    endWrite()
  }
}

/** Another screen has come to the front. */
export function leaveWritesBehind() {
  if (underWay.size === leftBehind.size) return
  for (const write of underWay) leftBehind.add(write)
  tell()
}

/** Not at once: a save ends a moment after its last call, and one renewal serves both. */
function renewSoon() {
  if (isRenewalDue) return
  isRenewalDue = true
  setTimeout(() => {
    isRenewalDue = false
    renewals += 1
    tell()
  })
}

/** What is on show may be from before a write, and will be renewed. */
export const isRenewalAwaited = () => leftBehind.size > 0 || isRenewalDue

export const countRenewals = () => renewals

/** Tells when one of the two above has changed. Gives the way to stop. */
export function watchRenewals(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

import type { Flow } from '@/core/kit/flow'

/**
 * The writes that have no answer yet. A write goes on when the user leaves its screen, so what the next screen reads may
 * be from before it. When such a write ends, however it ends, what is on show is renewed. So it is after a failure,
 * wherever the user is: with a lost answer the service may have done the work, and a refusal mostly means that somebody
 * else has changed or deleted something.
 *
 * The client notes every call that changes something. Whoever makes one write of several calls notes the whole.
 */

/** What a write changes. Kinds go by the names of the client's groups; without an id any record is meant. */
export interface Change {
  readonly kind: string
  readonly id?: unknown
  /** Lists don't show it. */
  readonly isUnlisted?: boolean
}

interface Write {
  readonly changes: Change[]
  readonly isChain: boolean
}

const underWay = new Set<Write>()
const leftBehind = new Set<Write>()
let isRenewalDue = false
let renewals = 0

const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

/** Gives what to call when the write has ended. A chain of calls changes what its calls do, and needn't say so. */
export function noteWrite(changes?: readonly Change[]): (end?: { hasFailed: boolean }) => void {
  const write: Write = { changes: [...(changes ?? [])], isChain: !changes }
  // Which chain a call belongs to isn't known: it counts for all of them.
  if (changes) for (const { isChain, changes: ofChain } of underWay) if (isChain) ofChain.push(...changes)
  underWay.add(write)
  if (leftBehind.size > 0) tell()
  return (end) => {
    if (underWay.delete(write) && (leftBehind.delete(write) || end?.hasFailed)) renewSoon()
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

/** The next user doesn't wait for them. */
export function forgetWrites() {
  underWay.clear()
  leftBehind.clear()
  tell()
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
    renewShown()
  })
}

/** Everything on show is asked again, as on the way back to a screen. */
export function renewShown() {
  renewals += 1
  tell()
}

const isSame = (one: Change, other: Change) =>
  one.kind === other.kind && (one.id === undefined || other.id === undefined || one.id === other.id)

/** What is on show may be from before a write, and will be renewed. Asked for one record, only writes to it count. */
export const isRenewalAwaited = (of?: Change) =>
  isRenewalDue || [...leftBehind].some(({ changes }) => !of || changes.some((change) => isSame(change, of)))

export const countRenewals = () => renewals

/** Tells when one of the two above has changed. Gives the way to stop. */
export function watchRenewals(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

import type { Flow } from '@/core/kit/flow'

/**
 * The writes that have no answer yet. A write goes on when the user leaves its screen, so what the next screen reads may
 * be from before it. When such a write ends, however it ends, what is on show is renewed. So it is after a failure,
 * wherever the user is: with a lost answer the service may have done the work, and a refusal mostly means that somebody
 * else has changed or deleted something.
 *
 * A write names its records when it begins, by the request that starts it. `onRequest` notes every request that changes
 * something, and the client every call; a chain of calls that belongs to no request runs in `asOneWrite`.
 */

export interface Write {
  /** Of the records that it changes. */
  readonly ids: readonly unknown[]
  /** The later it began, the higher. */
  readonly number: number
}

/** Where a request says what it changes. The records that it merely mentions, such as a customer, are none of these. */
const IDS = ['id', 'event_id', 'subjectId', 'taskId', 'contactId']
const RECORDS = ['calendarEvent', 'company', 'contact', 'event', 'task', 'timeTracking']

const underWay = new Set<Write>()
let begun = 0
/** How many had begun when the present screen came to the front. */
let begunBefore = 0
let isRenewalDue = false
let renewals = 0

const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

/** Gives what to call when the write has ended, with the error if it has failed. */
export function noteWrite(request: unknown): (error?: unknown) => void {
  const fields = Object(request)
  const ids = [...IDS.map((name) => fields[name]), ...RECORDS.map((name) => fields[name]?.id)]
  const write: Write = { ids, number: (begun += 1) }
  underWay.add(write)
  return (error) => {
    if (underWay.delete(write) && (isLeftBehind(write) || error)) renewSoon()
  }
}

export function* asOneWrite<R>(request: unknown, chain: Flow<R>): Flow<R> {
  const endWrite = noteWrite(request)
  try {
    return yield* chain
  } finally {
    endWrite()
  }
}

export const countWrites = () => begun

/** Also while its screen is still in front. */
export const isSaving = () => underWay.size > 0

/** The next user doesn't wait for them. */
export function forgetWrites() {
  underWay.clear()
  tell()
}

/** Another screen has come to the front. */
export function leaveWritesBehind() {
  begunBefore = begun
  tell()
}

const isLeftBehind = ({ number }: Write) => number <= begunBefore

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

/** What is on show may be from before a write that the user has walked away from, and will be renewed. */
export const isRenewalAwaited = (counts: (write: Write) => boolean = () => true) =>
  isRenewalDue || [...underWay].some((write) => isLeftBehind(write) && counts(write))

export const countRenewals = () => renewals

/** Tells when one of the two above has changed. Gives the way to stop. */
export function watchRenewals(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

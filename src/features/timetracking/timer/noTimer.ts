import { ApiError } from '@/core/api/error'

/** A lapsed session, a time-out and too many requests. */
const SAYS_NOTHING = [401, 408, 429]

/** The service answers the question for the running timer with a refusal when there is none. */
export function meansNoTimer(error: unknown) {
  const status = error instanceof ApiError ? (error.status ?? 0) : 0
  return status >= 400 && status < 500 && !SAYS_NOTHING.includes(status)
}

import { creator } from '@/core/kit/actions'
import type { CustomerReference } from '@/records/types/common'

const domain = 'Brevano/calendar-events/calendar-events-call-detection'

/** Whom a call button calls. From a planned call it names that call's event, which is then the one to log. */
export interface Callee extends CustomerReference {
  readonly callId?: string
}

/**
 * What the app can tell of a phone call: whom it is for, and when it began and ended. The shell and every call button
 * report it here; the calls area listens, so that the call can be logged when it has ended.
 */
export const actionCreators = {
  /** Comes before a call that the app starts. Null takes it back: the user was asked, and did not call. */
  setCurrentCustomer: creator<Callee | null>(`${domain}-set-current-customer`),
  startCall: creator<{ startedAt: Date }>(`${domain}-start-call`),
  endCall: creator<{ endedAt: Date }>(`${domain}-end-call`),
  resetCall: creator(`${domain}-reset-call`),
}

import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { type AnalyticsSource, SOURCES } from '@/core/analytics/sources'
import { openRecord } from '@/core/navigation/openRecord'
import { dispatch } from '@/core/store'
import type { CustomerReference } from '@/records/types/common'

/** Under which names what people do with each kind of customer is counted. */
export const analyticsOf = {
  contact: { events: EVENTS.CONTACT, sources: SOURCES.CONTACT },
  company: { events: EVENTS.COMPANY, sources: SOURCES.COMPANY },
} as const

/** Opens the detail, and counts it. */
export function openCustomer({ type, id }: CustomerReference, source: AnalyticsSource) {
  openRecord({ type, id })
  dispatch(track(analyticsOf[type].events.OPEN_DETAIL, source))
}

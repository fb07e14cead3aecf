import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import type { RecordKind, RecordLink } from '@/core/navigation/openRecord'
import type { ActivityRecord } from '@/extensions/activity/types'

/** What the service calls the records that have a detail screen, and what is reported when one is opened. */
const openable = new Map<string, { type: RecordKind; event?: AnalyticsEvent }>([
  ['call', { type: 'call', event: EVENTS.CALL.OPEN_DETAIL }],
  ['company', { type: 'company', event: EVENTS.COMPANY.OPEN_DETAIL }],
  ['contact', { type: 'contact', event: EVENTS.CONTACT.OPEN_DETAIL }],
  ['deal', { type: 'deal', event: EVENTS.DEAL.OPEN_DETAIL }],
  ['invoice', { type: 'invoice', event: EVENTS.INVOICE.OPEN_DETAIL }],
  ['meeting', { type: 'meeting' }],
  ['timeTracking', { type: 'timeRecord' }],
  ['todo', { type: 'task', event: EVENTS.TASK.OPEN_DETAIL }],
])

/** The record that an entry leads to. None for the customer whose history it is: that one is open already. */
export function relatedRecord(
  relatesTo: ActivityRecord['relatesTo'],
  parentId: string,
): (RecordLink & { event?: AnalyticsEvent }) | undefined {
  if (!relatesTo?.id || relatesTo.id === parentId) return undefined
  const kind = openable.get(relatesTo.type)
  return kind && { ...kind, id: relatesTo.id }
}

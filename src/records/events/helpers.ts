import { isoToDate } from '@/localisation/dates'
import { isCustomer } from '@/records/kit/relatedCustomer'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Reference } from '@/records/types/common'

/** The ids that these references have of one kind, each once. */
export const idsOf = (references: readonly (Reference | undefined)[], type: string) => [
  ...new Set(references.flatMap((reference) => (reference?.type === type ? [reference.id] : []))),
]

export const isSlotOf = (taskId: string, { task, todo }: CalendarEvent) => (task ?? todo)?.id === taskId

/** An event may be linked to several customers, and to other things. A form shows the first customer. */
export const findCustomerLink = (links: readonly Reference[] = []) => links.find(isCustomer)

/** An event's first link is its customer. */
export function getUniqueCustomerIdsFromCalendarEvents(events: readonly CalendarEvent[]) {
  const customers = events.map(({ links }) => links?.[0])
  return { contactIds: idsOf(customers, 'contact'), companyIds: idsOf(customers, 'company') }
}

/**
 * The events that aren't going on at the moment. Callers ask the service for events that start before that moment, so
 * what is left is over.
 */
export const getOnlyStrictlyPastEventsFromNormalizedCalendarEvents = (
  events: Iterable<readonly [string, CalendarEvent]>,
  moment: Date,
): string[] =>
  [...events].flatMap(([id, { starts_at, ends_at }]) =>
    isoToDate(starts_at) <= moment && isoToDate(ends_at) > moment ? [] : [id],
  )

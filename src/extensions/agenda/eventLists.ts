import { createSelector } from 'reselect'
import type { Flow } from '@/core/kit/flow'
import { createListSelector } from '@/core/kit/listSelector'
import { PAGE_SIZE } from '@/core/kit/pages'
import { pickRecords } from '@/core/kit/pickRecords'
import type { Result } from '@/core/kit/result'
import type { RootState } from '@/core/root/rootState'
import { type AgendaRequest, agendaSelectors, type AgendaState, type Side } from '@/extensions/agenda/lists'
import { dateToExtraLongDateStringWithoutYear, dateToISO, isoToDate } from '@/localisation/dates'
import type { ActivityTypeName } from '@/records/activityTypes/actions'
import { getActivityTypeId } from '@/records/activityTypes/flow'
import { handleFetchCalendarEventList } from '@/records/events/flow'
import { getOnlyStrictlyPastEventsFromNormalizedCalendarEvents } from '@/records/events/helpers'
import { selectById } from '@/records/events/selectors'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Section } from '@/ui/pagedList/usePagedList'

/** A request in the service's fields. Both sides start at the present and lead away from it. */
export const toSearchFields = (side: Side, { filter, page }: AgendaRequest) => ({
  filter: { ...filter, user_id: filter?.user_id ?? undefined },
  page: { size: PAGE_SIZE, number: 1, ...page },
  order: side === 'past' ? ('desc' as const) : ('asc' as const),
})

/** Stores one page of the events of a kind, and gives it as it came. */
export function* searchEvents(
  kind: ActivityTypeName,
  side: Side,
  request: AgendaRequest,
  { now = new Date(), include }: { now?: Date; include?: 'links' } = {},
): Flow<Result<{ events: readonly CalendarEvent[] }>> {
  const type = yield* getActivityTypeId(kind)
  if ('error' in type) return type
  const { filter, page, order } = toSearchFields(side, request)
  const bound = side === 'past' ? { starts_before: dateToISO(now) } : { ends_after: dateToISO(now) }
  const result = yield* handleFetchCalendarEventList({
    filter: { activity_type_id: type.activityTypeId, ...bound, ...filter },
    page,
    sort: { field: 'starts_at', order },
    include,
  })
  return 'error' in result ? result : { events: [...result.calendarEvents.values()] }
}

/** By calendar day, not by title: a title has no year. */
function toDaySections(events: readonly CalendarEvent[]): readonly Section<CalendarEvent>[] {
  const days = new Map<string, Section<CalendarEvent> & { data: CalendarEvent[] }>()
  for (const event of events) {
    const start = isoToDate(event.starts_at)
    const key = start.toDateString()
    const day = days.get(key) ?? { key, title: dateToExtraLongDateStringWithoutYear(start), data: [] }
    day.data.push(event)
    days.set(key, day)
  }
  return [...days.values()]
}

/** The selectors of an agenda of calendar events, in sections by day. */
export function eventAgendaSelectors(selectAgenda: (state: RootState) => AgendaState) {
  const { selectFilter, upcoming, past } = agendaSelectors(selectAgenda)
  const selectUpcoming = createListSelector([selectById, upcoming.selectIds], pickRecords<CalendarEvent>)
  // What is going on comes with both sides, and is shown as upcoming. It stays in its page, which must be counted whole.
  const selectPast = createListSelector([selectById, past.selectIds], (byId, ids) => {
    const begun = pickRecords(byId, ids).map((event) => [event.id, event] as const)
    return pickRecords(byId, getOnlyStrictlyPastEventsFromNormalizedCalendarEvents(begun, new Date()))
  })
  return {
    selectFilter,
    upcoming: { ...upcoming, selectSections: createSelector([selectUpcoming], toDaySections) },
    past: { ...past, selectSections: createSelector([selectPast], toDaySections) },
  }
}

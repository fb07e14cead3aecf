/*
 * Defines the actions that fetch the events of one day, and shapes their payloads. A request turns
 * a moment into the bounds of its day; a success turns a list of events into ids and a lookup by
 * id. Callers thus pass plain values and reducers get the finished form.
 */
import { creator } from '@/core/kit/actions'
import { dateToISO, getEndOfDay, getStartOfDay } from '@/localisation/dates'
import type { CalendarEvent } from '@/records/types/calendar'
import type { DateTime } from '@/records/types/common'

const actionTypes = {
  FETCH_CALENDAR_EVENTS_REQUEST: 'brevano/Dashboard/FETCH_CALENDAR_EVENTS_REQUEST',
  FETCH_CALENDAR_EVENTS_SUCCESS: 'brevano/Dashboard/FETCH_CALENDAR_EVENTS_SUCCESS',
  FETCH_CALENDAR_EVENTS_FAILURE: 'brevano/Dashboard/FETCH_CALENDAR_EVENTS_FAILURE',
}

/** An event with its two moments read. */
export type DayEvent = Omit<CalendarEvent, 'starts_at' | 'ends_at'> & {
  readonly starts_at: Date
  readonly ends_at: Date
}

export interface Day {
  readonly endsAfter: DateTime
  readonly startsBefore: DateTime
  readonly date: Date
}

interface DayEvents {
  /**
   * Holds the order of the list. The lookup cannot, as an object puts keys like whole numbers in
   * ascending order: 20, 3, 100 would be read as 3, 20, 100.
   */
  readonly ids: readonly string[]
  readonly calendarEvents: { readonly [id: string]: DayEvent }
}

/**
 * These two take finished payloads and stay private; the wrappers below build them.
 */
const request = creator<Day>(actionTypes.FETCH_CALENDAR_EVENTS_REQUEST)
const success = creator<DayEvents>(actionTypes.FETCH_CALENDAR_EVENTS_SUCCESS)

/**
 * `Object.assign` puts the inner creator's `type` on each wrapper, so it can be matched by type
 * like a plain creator.
 */
export const actionCreators = {
  /** The day around a moment, by default today. */
  fetchCalendarEventsRequest: Object.assign(
    ({ date }: { date: Date } = { date: new Date() }) =>
      request({
        endsAfter: dateToISO(getStartOfDay(date)),
        startsBefore: dateToISO(getEndOfDay(date)),
        date: getStartOfDay(date),
      }),
    { type: request.type },
  ),
  fetchCalendarEventsSuccess: Object.assign(
    (events: readonly DayEvent[]) =>
      success({
        ids: events.map(({ id }) => id),
        calendarEvents: Object.fromEntries(events.map((event) => [event.id, event])),
      }),
    { type: success.type },
  ),
  fetchCalendarEventsFailure: creator<unknown>(actionTypes.FETCH_CALENDAR_EVENTS_FAILURE),
}

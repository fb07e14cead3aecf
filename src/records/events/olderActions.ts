import { olderCreator } from '@/core/normalisation/olderCreator'
import { calendarEvent as oneEvent, calendarEvents as manyEvents } from '@/core/normalisation/schemas'
import { dateToISO, isBefore, isoToDate } from '@/localisation/dates'
import type { Attendee, CalendarEvent } from '@/records/types/calendar'
import type { DateTime, Reference } from '@/records/types/common'

/**
 * Calendar events as the older screens asked for them. These actions carry their fields beside the type, and their
 * successes name the kind of record that the payload holds. Only the single event is still asked for: after each update,
 * for the people and companies that it names by then.
 */

export type DateType = 'past' | 'upcoming'

/** An event as the older forms held it. */
export interface OlderEvent {
  readonly id?: string
  readonly activity_type?: { readonly id?: string } | null
  readonly title: string
  readonly starts_at: DateTime
  readonly ends_at: DateTime
  readonly description?: string | null
  readonly location?: string | null
  readonly work_type_id?: string | null
  readonly organizer_id?: string | null
  readonly attendees?: readonly Attendee[]
  readonly links?: readonly Reference[]
}

export type AddCallback = (event: OlderEvent | null, error?: unknown) => unknown

const failed = (error: unknown) => ({ error })
const byId = (id: string) => ({ id })

interface ListBounds {
  startsBefore?: DateTime
  endsAfter?: DateTime
}

const list = (dateType: DateType, order: 'asc' | 'desc', boundsAt: (now: DateTime) => ListBounds) =>
  olderCreator('GET_CALENDAR_EVENTS_LIST', (activityTypeId: string, pageNumber: number = 1, amount: number = 20) => ({
    activityTypeId,
    dateType,
    pageNumber,
    amount,
    sort: { field: 'starts_at', order } as const,
    ...boundsAt(dateToISO(new Date())),
  }))

export const getPastCalendarEvents = list('past', 'desc', (now) => ({ startsBefore: now }))
export const getCalendarEventsSuccess = olderCreator(
  'GET_CALENDAR_EVENTS_LIST_SUCCESS',
  (
    { data }: { data: readonly CalendarEvent[] },
    activityTypeId: string,
    dateType: DateType,
    page: number,
    amount: number,
  ) => ({ meta: { schema: manyEvents, page, amount }, activityTypeId, dateType, payload: data }),
)
export const getCalendarEventsFailure = olderCreator(
  'GET_CALENDAR_EVENTS_LIST_FAILURE',
  (error: unknown, activityTypeId: string, dateType: DateType) => ({ error, activityTypeId, dateType }),
)

export const getCalendarEventsInfo = olderCreator('GET_CALENDAR_EVENTS_INFO', byId)
export const getCalendarEventsInfoSuccess = olderCreator(
  'GET_CALENDAR_EVENTS_INFO_SUCCESS',
  ({ data }: { data: CalendarEvent }) => ({ meta: { schema: oneEvent }, payload: data }),
)
export const getCalendarEventsInfoFailure = olderCreator('GET_CALENDAR_EVENTS_INFO_FAILURE', failed)

export const addCalendarEvent = olderCreator(
  'ADD_CALENDAR_EVENT',
  (calendarEvent: OlderEvent, callback: AddCallback | null = null) => ({ calendarEvent, callback }),
)
export const addCalendarEventSuccess = olderCreator(
  'ADD_CALENDAR_EVENT_SUCCESS',
  (event: OlderEvent & { id: string }) => ({
    meta: { schema: oneEvent },
    activityTypeId: event.activity_type?.id,
    payload: event,
    dateType: isBefore(new Date(), isoToDate(event.ends_at)) ? 'upcoming' : 'past',
  }),
)
export const addCalendarEventFailure = olderCreator('ADD_CALENDAR_EVENT_FAILURE', failed)

export const updateCalendarEvent = olderCreator(
  'UPDATE_CALENDAR_EVENT',
  (calendarEvent: OlderEvent & { id: string }) => ({
    calendarEvent,
  }),
)
export const updateCalendarEventSuccess = olderCreator('UPDATE_CALENDAR_EVENT_SUCCESS', (event: OlderEvent) => ({
  meta: { schema: oneEvent },
  payload: event,
}))
export const updateCalendarEventFailure = olderCreator('UPDATE_CALENDAR_EVENT_FAILURE', failed)

export const deleteCalendarEvent = olderCreator('DELETE_CALENDAR_EVENT', byId)
export const deleteCalendarEventSuccess = olderCreator('DELETE_CALENDAR_EVENT_SUCCESS', (id: string) => ({
  payload: id,
}))
export const deleteCalendarEventFailure = olderCreator('DELETE_CALENDAR_EVENT_FAILURE', failed)

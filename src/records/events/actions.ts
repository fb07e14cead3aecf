import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type {
  CalendarEventListFields,
  CancelCalendarEvent,
  SaveCalendarEvent,
  UpdateCalendarEvent,
} from '@/records/events/types'
import type { ActivityType, CalendarEvent } from '@/records/types/calendar'

const triple = (action: string) => createRequestActionStrings({ domain: 'calendar-events', action })

const [eventsRequest, eventsSuccess, eventsFailure] = triple('calendar-events-list')
const [eventRequest, eventSuccess, eventFailure] = triple('calendar-events-info')
const [cancelRequest, cancelSuccess, cancelFailure] = triple('calendar-events-cancel')

export const actionTypes = {
  UPDATE_ACTIVITY_TYPES: 'brevano/CalendarEvents/UPDATE_ACTIVITY_TYPES',
  RESET_ERRORS: 'brevano/CalendarEvents/RESET_ERRORS',
  HANDLE_SAVE_CALENDAR_EVENT_REQUEST: 'brevano/Companies/HANDLE_SAVE_CALENDAR_EVENT_REQUEST',
  HANDLE_SAVE_CALENDAR_EVENT_SUCCESS: 'brevano/Companies/HANDLE_SAVE_CALENDAR_EVENT_SUCCESS',
  HANDLE_SAVE_CALENDAR_EVENT_FAILURE: 'brevano/Companies/HANDLE_SAVE_CALENDAR_EVENT_FAILURE',
  HANDLE_UPDATE_CALENDAR_EVENT_REQUEST: 'brevano/Companies/HANDLE_UPDATE_CALENDAR_EVENT_REQUEST',
  HANDLE_UPDATE_CALENDAR_EVENT_SUCCESS: 'brevano/Companies/HANDLE_UPDATE_CALENDAR_EVENT_SUCCESS',
  HANDLE_UPDATE_CALENDAR_EVENT_FAILURE: 'brevano/Companies/HANDLE_UPDATE_CALENDAR_EVENT_FAILURE',
  DELETE_LINKED_WORK_ORDERS: 'brevano/Companies/DELETE_LINKED_WORK_ORDERS',
}

export const actionCreators = {
  fetchCalendarEventsRequest: creator<CalendarEventListFields | void>(eventsRequest),
  /** Also takes events that came with a reply for something else. */
  fetchCalendarEventsSuccess: creator<Collection<CalendarEvent>>(eventsSuccess),
  fetchCalendarEventsFailure: creator<unknown>(eventsFailure),
  fetchCalendarEventRequest: creator<{ id: string }>(eventRequest),
  fetchCalendarEventSuccess: creator<Collection<CalendarEvent>>(eventSuccess),
  fetchCalendarEventFailure: creator<unknown>(eventFailure),
  cancelCalendarEventRequest: creator<CancelCalendarEvent>(cancelRequest),
  /** Takes the id of the cancelled event. */
  cancelCalendarEventSuccess: creator<string>(cancelSuccess),
  cancelCalendarEventFailure: creator<unknown>(cancelFailure),

  updateActivityTypes: creator<readonly ActivityType[]>(actionTypes.UPDATE_ACTIVITY_TYPES),
  resetErrors: creator(actionTypes.RESET_ERRORS),
  handleSaveCalendarEventRequest: creator<SaveCalendarEvent>(actionTypes.HANDLE_SAVE_CALENDAR_EVENT_REQUEST),
  handleSaveCalendarEventSuccess: creator(actionTypes.HANDLE_SAVE_CALENDAR_EVENT_SUCCESS),
  handleSaveCalendarEventFailure: creator<unknown>(actionTypes.HANDLE_SAVE_CALENDAR_EVENT_FAILURE),
  handleUpdateCalendarEventRequest: creator<UpdateCalendarEvent>(actionTypes.HANDLE_UPDATE_CALENDAR_EVENT_REQUEST),
  handleUpdateCalendarEventSuccess: creator(actionTypes.HANDLE_UPDATE_CALENDAR_EVENT_SUCCESS),
  handleUpdateCalendarEventFailure: creator<unknown>(actionTypes.HANDLE_UPDATE_CALENDAR_EVENT_FAILURE),
  /** Takes the ids of the work orders. */
  deleteLinkedWorkOrders: creator<readonly string[]>(actionTypes.DELETE_LINKED_WORK_ORDERS),
}

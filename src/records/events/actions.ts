import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type {
  CalendarEventListFields,
  CancelCalendarEvent,
  SaveCalendarEvent,
  UpdateCalendarEvent,
} from '@/records/events/types'
import type { ActivityType, CalendarEvent } from '@/records/types/calendar'

const domain = 'calendar-events'

const actionTypes = {
  UPDATE_ACTIVITY_TYPES: 'brevano/CalendarEvents/UPDATE_ACTIVITY_TYPES',
  RESET_ERRORS: 'brevano/CalendarEvents/RESET_ERRORS',
  DELETE_LINKED_WORK_ORDERS: 'brevano/Companies/DELETE_LINKED_WORK_ORDERS',
}

export const actionCreators = {
  /** Its success: also takes events that came with a reply for something else. */
  fetchCalendarEvents: requestActions<CalendarEventListFields | void, Collection<CalendarEvent>>({
    domain,
    action: 'calendar-events-list',
  }),
  fetchCalendarEvent: requestActions<{ id: string }, Collection<CalendarEvent>>({
    domain,
    action: 'calendar-events-info',
  }),
  /** Its success: takes the id of the cancelled event. */
  cancelCalendarEvent: requestActions<CancelCalendarEvent, string>({ domain, action: 'calendar-events-cancel' }),

  updateActivityTypes: creator<readonly ActivityType[]>(actionTypes.UPDATE_ACTIVITY_TYPES),
  resetErrors: creator(actionTypes.RESET_ERRORS),
  handleSaveCalendarEvent: requestActions<SaveCalendarEvent, { id: string }>(
    'brevano/Companies/HANDLE_SAVE_CALENDAR_EVENT',
  ),
  handleUpdateCalendarEvent: requestActions<UpdateCalendarEvent>('brevano/Companies/HANDLE_UPDATE_CALENDAR_EVENT'),
  /** Takes the ids of the work orders. */
  deleteLinkedWorkOrders: creator<readonly string[]>(actionTypes.DELETE_LINKED_WORK_ORDERS),
}

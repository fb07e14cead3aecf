import type { api } from '@/core/api/api'
import type { EventInput } from '@/core/api/fields'
import type { ActivityTypeName } from '@/records/activityTypes/actions'
import type { Attendee } from '@/records/types/calendar'

/** Which events to list, in the service's own fields. */
export type CalendarEventListFields = Parameters<typeof api.events.list>[0]

export interface CancelCalendarEvent {
  readonly id: string
  /** Work orders to delete with the event. They go when it is cancelled, not before. */
  readonly workOrderIds?: readonly string[]
}

export interface SaveCalendarEvent {
  /** What kind of event this is. */
  readonly activityType: ActivityTypeName
  /** The id of that kind may be left out: the flow finds it. */
  readonly calendarEvent: EventInput & { readonly activity_type_id?: string | null }
}

type EventChanges = Partial<EventInput> & { readonly attendees?: readonly Attendee[] }

export interface UpdateCalendarEvent {
  /** The id, and the fields to change. */
  readonly calendarEvent: EventChanges & { readonly id: string }
  /** The same fields as the form started from them. Only what the user has changed is sent. */
  readonly before?: EventChanges
}

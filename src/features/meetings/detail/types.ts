import type { AttendeeSection } from '@/extensions/agenda/AttendeesTab'
import type { EventStatus } from '@/extensions/agenda/eventTimes'
import type { CalendarEvent } from '@/records/types/calendar'
import type { Identified } from '@/records/types/common'
import type { Customer } from '@/records/types/people'

/** An event with what is known of it. Its `attendees` and `links` are whole, loaded or not: saves start from them. */
export interface MeetingView extends CalendarEvent, EventStatus {
  readonly subHeader: string
  /** The attendees whose records are there: contacts, then colleagues. */
  readonly attendeeSectionsByType: readonly AttendeeSection[]
  /** Of the first customer link, once its record is there. */
  readonly customer: Customer | null
  /** Absent until the meeting's own record has come. */
  readonly project?: Identified | null
  readonly milestone: Identified | null
}

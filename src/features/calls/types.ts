import type { AttendeeSection } from '@/extensions/agenda/AttendeesTab'
import type { EventStatus } from '@/extensions/agenda/eventTimes'
import type { CalendarEvent, CallOutcome } from '@/records/types/calendar'
import type { CustomerReference, Reference } from '@/records/types/common'
import type { TimeRecord } from '@/records/types/time'

/** A call as screens show it: its calendar event, whose id it has, with its call record and its people. */
export interface Call extends CalendarEvent, EventStatus {
  /** "Call with …", or the event's own title while the customer has no name. */
  readonly title: string
  /** What the user wrote: the event's own title. */
  readonly description: string
  readonly subTitle: string
  /** The first link, whether or not its record is in the store. */
  readonly customer?: CustomerReference
  /** The first colleague among the attendees. */
  readonly organizer?: Reference<'user'>
  readonly phoneNumbers: readonly string[]
  readonly mobileNumbers: readonly string[]
  readonly attendeeSectionsByType: readonly AttendeeSection[]
  readonly outcome?: CallOutcome
  readonly outcomeSummary?: string | null
  /** The earliest time that anybody has tracked on it. */
  readonly timeTracking?: TimeRecord & { readonly durationString: string }
}

/** A phone call that the app started and followed to its end. */
export interface EndedCall {
  readonly customer: CustomerReference
  readonly startedAt: Date
  readonly endedAt: Date
}

/** Absent for a call that was marked as done without a phone call. */
export type PhoneCallTimes = Partial<Pick<EndedCall, 'startedAt' | 'endedAt'>>

/** The id is that of the calendar event. */
export type PlannedCall = PhoneCallTimes & { readonly callId: string }

/** A planned call, or a phone call that has no event yet. */
export type CallToLog = PlannedCall | (EndedCall & { readonly callId?: undefined })

import type { DateTime, Identified, Reference } from './common'

export type Attendee = Reference<'user' | 'contact'>

/** A meeting, a call or the planning slot of a task; the name of its activity type tells them apart. */
export interface CalendarEvent {
  readonly id: string
  readonly title: string
  readonly activity_type: Reference
  readonly starts_at: DateTime
  readonly ends_at: DateTime
  readonly description?: string | null
  readonly location?: string | null
  readonly attendees: readonly Attendee[]
  /** Contacts, companies, work orders, milestones and others. */
  readonly links: readonly Reference[]
  readonly creator?: Reference<'user'> | null
  readonly organizer_id?: string | null
  /** Planning slots only. Some replies name it `todo`. */
  readonly task?: Reference<'todo'> | null
  readonly todo?: Reference<'todo'> | null
}

/** What the service keeps of a meeting beside its calendar event. */
export interface Meeting {
  readonly id: string
  readonly completed: boolean
  readonly project?: Identified | null
  readonly milestone?: Identified | null
}

/** What the service keeps of a call beside its calendar event. */
export interface PhoneCall {
  readonly id: string
  readonly event_id?: string | null
  readonly completed: boolean
  readonly outcome?: Identified | null
  readonly outcome_summary?: string | null
}

export interface CallOutcome {
  readonly id: string
  readonly name: string
}

export interface MeetingReport {
  readonly id: string
  readonly created_at: DateTime
  readonly event: Reference<'event'>
}

export interface ActivityType {
  readonly id: string
  readonly name: string
}

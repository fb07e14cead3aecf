import type { CalendarEvent } from '@/records/types/calendar'
import type { Deal } from '@/records/types/deals'
import type { Customer, User } from '@/records/types/people'
import type { Milestone, Project } from '@/records/types/projects'
import type { Task } from '@/records/types/tasks'
import type { TimeRecord } from '@/records/types/time'

export interface Slot extends CalendarEvent {
  /** "Monday, May 4th • 10:00 - 11:30" */
  readonly meta: string
  /** "01:30" */
  readonly duration: string
}

export interface TimeOnTask extends TimeRecord {
  readonly meta: string
  /** "01:30:00" */
  readonly durationString: string
}

/** A task as its screens read it. Its own references stay as they are stored, so that a save loses none of them. */
export interface TaskView extends Task {
  readonly dueDate?: string
  /** "Due 05/04/2021" */
  readonly meta?: string
  readonly isToday: boolean
  readonly isPast: boolean
  /** Absent when the account no longer has it; without a name when the work types couldn't be loaded. */
  readonly workType?: { readonly id: string; readonly name?: string }
  /** "01:30" */
  readonly estimatedDuration?: string
  /** The records that the references name, as far as they are loaded. */
  readonly linked: {
    readonly assignee?: User
    readonly customer?: Customer
    readonly deal?: Deal
    readonly milestone?: Milestone
    readonly project?: Project
  }
  /** The earliest first. */
  readonly scheduledEvents: readonly Slot[]
  readonly timeTrackings: readonly TimeOnTask[]
}

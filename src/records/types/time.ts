/*
 * Describes time that has been recorded and a timer that is still counting. A record has a start,
 * an end and a duration; a timer has only its start, so elapsed time must be worked out from that.
 */
import type { DateTime, Identified, Reference } from './common'

export interface TimeRecord {
  readonly id: string
  readonly started_at: DateTime
  readonly ended_at: DateTime
  /** Seconds. */
  readonly duration: number
  readonly description?: string | null
  readonly user: Reference<'user'>
  readonly work_type?: Identified | null
  /**
   * Allows events and tickets, which the subject of a `Timer` doesn't.
   */
  readonly subject?: Reference<'todo' | 'milestone' | 'event' | 'contact' | 'company' | 'ticket' | 'project'> | null
  /** What the subject belongs to. */
  readonly relates_to?: readonly Reference<'contact' | 'company' | 'project' | 'milestone' | 'todo'>[] | null
  readonly invoiceable?: boolean | null
  readonly subtract_breaks?: boolean | null
}

export interface Timer {
  readonly id: string
  readonly started_at: DateTime
  readonly description?: string | null
  readonly subject?: Reference<'contact' | 'company' | 'milestone' | 'project' | 'todo'> | null
  readonly work_type?: Identified | null
  readonly invoiceable?: boolean | null
}

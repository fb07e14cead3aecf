/*
 * Describes two kinds of read-only record that accompany other records: attached files and the
 * entries of a history. An entry carries its own title, kind and time, and may point by reference
 * to the record it belongs to.
 */
import type { DateTime, Reference } from './common'

export interface AttachedFile {
  readonly id: string
  /** With its extension. */
  readonly name: string
  readonly mime_type: string
  readonly updated_at: DateTime
}

/** Spelt as the service spells them. */
export type HistoryKind =
  | 'call'
  | 'client_satisation_mail_sent_project'
  | 'client_satisation_mail_sent_ticket'
  | 'creditnote'
  | 'email'
  | 'gmail_email'
  | 'invoice'
  | 'mail_sent'
  | 'mailing'
  | 'order'
  | 'file'
  | 'note'
  | 'permanent_note'
  | 'company'
  | 'contact'
  | 'deal'
  | 'edit'
  | 'event'
  | 'linkedin'
  | 'meeting'
  | 'product'
  | 'project'
  | 'sale'
  | 'ticket_closed'
  | 'timetracking'
  | 'todo'
  | 'client_form_filled_out'
  | 'custom'
  | 'external_interaction'

export interface HistoryEntry {
  readonly id: string
  readonly title: string
  readonly type: HistoryKind
  readonly recorded_at: DateTime
  readonly description?: string | null
  /**
   * Spelt apart from `HistoryKind`: `creditNote` and `timeTracking` here are `creditnote` and
   * `timetracking` there, so the two can't be compared as text.
   */
  readonly relates_to?: Reference<
    'call' | 'company' | 'contact' | 'creditNote' | 'deal' | 'invoice' | 'meeting' | 'timeTracking' | 'todo'
  > | null
}

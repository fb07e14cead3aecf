/** Files, history, custom fields and the lists that clients load once. */
import { dateTime, flag, list, maybe, object, oneOf, optional, ref, text } from '../kit/schema'
import { address, currency, customer } from './shared'

/**
 * The type is checked as text, but a blank file starts as general binary data instead of the
 * default of text. A file needs a subject, and updated_at is its sort key.
 */
export const file = object({
  id: text,
  name: text,
  mime_type: { ...text, plain: () => 'application/octet-stream' },
  updated_at: dateTime,
  subject: ref('contact', 'company', 'deal'),
})

/**
 * Each part is marked as const so that its words stay literal types when spread; otherwise they
 * would widen to string and historyEntry would lose its exact type.
 */
export const historyKinds = [
  ...(['call', 'client_satisation_mail_sent_project', 'client_satisation_mail_sent_ticket', 'creditnote'] as const),
  ...(['email', 'gmail_email', 'invoice', 'mail_sent', 'mailing', 'order'] as const),
  ...(['file', 'note', 'permanent_note'] as const),
  ...(['company', 'contact', 'deal', 'edit', 'event', 'linkedin', 'meeting', 'product', 'project', 'sale'] as const),
  ...(['ticket_closed', 'timetracking', 'todo'] as const),
  ...(['client_form_filled_out', 'custom', 'external_interaction'] as const),
] as const
const aboutTypes = [
  'call',
  'company',
  'contact',
  'creditNote',
  'deal',
  'invoice',
  'meeting',
  'timeTracking',
  'todo',
] as const
/**
 * Every entry is about a contact or company, while the record it relates to may be missing. A word
 * added to historyKinds is accepted here as well.
 */
export const historyEntry = object({
  id: text,
  title: text,
  type: oneOf('note', ...historyKinds),
  recorded_at: dateTime,
  description: maybe(text),
  relates_to: maybe(ref(...aboutTypes)),
  about: customer,
})

export const customFieldTypes = [
  ...(['single_line', 'multi_line', 'email', 'telephone', 'url', 'single_select', 'multi_select', 'date'] as const),
  ...(['integer', 'number', 'money', 'auto_increment', 'boolean', 'contact', 'company', 'product', 'user'] as const),
] as const
/**
 * Records point here from their custom fields, where the value may be anything. So the type given
 * here is what tells a reader how to take that value. Options may be missing, whatever the type.
 */
export const customFieldDefinition = object({
  id: text,
  label: text,
  context: oneOf('contact', 'company', 'todo', 'sale', 'work_orders'),
  type: oneOf('single_line', ...customFieldTypes),
  required: flag,
  configuration: maybe(object({ options: list(text) })),
  group: maybe(text),
})

/**
 * Activity types, call outcomes, phases, sources and work types share this schema, so a field
 * added here appears in all five.
 */
export const named = object({ id: text, name: text })
export const department = object({
  id: text,
  name: text,
  status: oneOf('active', 'archived'),
  currency,
  address: maybe(address),
})
export const tag = object({ id: text, tag: text })
/**
 * Any text passes as language; a blank template gets English.
 */
export const mailTemplate = object({ id: text, name: text, type: text, language: { ...text, plain: () => 'en' } })
/** Without a department it belongs to all. */
export const documentTemplate = object({
  id: text,
  name: text,
  is_default: flag,
  department: maybe(ref('department')),
})
/**
 * The translated names come together or not at all: with names present, nl, fr and de are all
 * required. The plain name is there in either case.
 */
export const area = object({
  id: text,
  name: text,
  country: text,
  names: optional(object({ nl: text, fr: text, de: text })),
})

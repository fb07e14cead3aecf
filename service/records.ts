/** Every kind of record that the service keeps, named like its group of calls. */
import { foldedNames } from './kit/search'
import {
  anything,
  dateTime,
  day,
  flag,
  list,
  maybe,
  number,
  object,
  oneOf,
  optional,
  ref,
  text,
  whole,
  type Schema,
  type Value,
} from './kit/schema'

/**
 * References are read with further fields ignored, so a whole contact or company given here
 * shrinks to its type and id.
 */
export const customer = ref('contact', 'company')
/**
 * Replacing `plain` changes only the default for a missing currency. Reading still asks for any
 * text, so the currency isn't checked against a list.
 */
export const money = object({ amount: number, currency: { ...text, plain: () => 'EUR' } })
/**
 * Each field may be null but none may be absent, unless defaults are being filled in.
 * `storedAddress` writes the nulls for that reason.
 */
export const address = object({
  line_1: maybe(text),
  postal_code: maybe(text),
  city: maybe(text),
  country: maybe(text),
  addressee: maybe(text),
  area_level_two: maybe(ref('area_level_two')),
})
const addresses = list(object({ type: oneOf('primary', 'invoicing', 'delivery', 'visiting'), address }))
export const telephones = list(object({ type: oneOf('phone', 'mobile', 'fax'), number: text }))
export const emails = list(object({ type: oneOf('primary', 'invoicing'), email: text }))
/**
 * The value can be anything because its form depends on the definition it points to.
 * `storedCustomFields` checks it before it is stored.
 */
const customFields = list(object({ definition: ref('customFieldDefinition'), value: anything }))

/**
 * `primary_address` stands beside the rows in `addresses`. Writing the rows sets it to null, and
 * replies prefer the row of type "primary".
 */
const contact = object({
  id: text,
  first_name: maybe(text),
  last_name: maybe(text),
  salutation: maybe(text),
  gender: maybe(oneOf('male', 'female', 'unknown')),
  birthdate: maybe(day),
  language: maybe(text),
  telephones,
  emails,
  addresses,
  primary_address: maybe(address),
  companies: list(object({ company: ref('company'), position: maybe(text), decision_maker: flag })),
  website: maybe(text),
  iban: maybe(text),
  bic: maybe(text),
  national_identification_number: maybe(text),
  remarks: maybe(text),
  tags: list(text),
  custom_fields: customFields,
  avatar_url: maybe(text),
  added_at: maybe(dateTime),
  updated_at: maybe(dateTime),
})

/**
 * An address can be in three places. In replies the "primary" row comes first, then
 * `primary_address`, then `address`.
 */
const company = object({
  id: text,
  name: text,
  telephones,
  emails,
  addresses,
  primary_address: maybe(address),
  address: maybe(address),
  custom_fields: customFields,
  vat_number: maybe(text),
  national_identification_number: maybe(text),
  iban: maybe(text),
  bic: maybe(text),
  website: maybe(text),
  language: maybe(text),
  responsible_user: maybe(ref('user')),
  business_type: maybe(object({ id: text, name: text, country: text })),
  remarks: maybe(text),
  tags: list(text),
  sector_name: maybe(text),
  added_at: maybe(dateTime),
  updated_at: maybe(dateTime),
})

/**
 * A day may be missing, null, or an object with or without a lunch break. A lunch break, once
 * there, needs both times.
 */
const workday = optional(maybe(object({ lunch_break: optional(object({ start_time: whole, end_time: whole })) })))
/**
 * `permissions` and `working_schedule` are stored for every user but reach clients only when asked
 * for by name.
 */
const user = object({
  id: text,
  // Left out by the sample data: clients join it with the first and last name.
  name: optional(text),
  first_name: text,
  last_name: text,
  avatar_url: maybe(text),
  email: maybe(text),
  function: maybe(text),
  language: maybe(text),
  telephones,
  account_id: maybe(whole),
  permissions: list(text),
  working_schedule: object({
    sunday: workday,
    monday: workday,
    tuesday: workday,
    wednesday: workday,
    thursday: workday,
    friday: workday,
    saturday: workday,
  }),
  preferences: object({ invoiceable: optional(flag) }),
  mobile: optional(list(text)),
  phone: optional(list(text)),
  team: optional(maybe(object({ id: whole }))),
})

const event = object({
  id: text,
  title: text,
  activity_type: ref('activityType'),
  starts_at: dateTime,
  ends_at: dateTime,
  description: maybe(text),
  location: maybe(text),
  attendees: list(ref('user', 'contact')),
  links: list(ref('contact', 'company', 'work_order', 'milestone', 'project', 'deal', 'todo')),
  creator: maybe(ref('user')),
  organizer_id: maybe(text),
  task: maybe(ref('todo')),
})

const call = object({
  id: text,
  event_id: text,
  completed: flag,
  outcome: maybe(ref('callOutcome')),
  outcome_summary: maybe(text),
})
const meeting = object({
  id: text,
  event_id: text,
  completed: flag,
  project: maybe(ref('project')),
  milestone: maybe(ref('milestone')),
})
/**
 * `summary` and `customer` are kept here but taken out of replies.
 */
const meetingReport = object({
  id: text,
  created_at: dateTime,
  event: ref('event'),
  summary: text,
  customer: maybe(customer),
})

/**
 * Tasks are sorted by `due_on`, so it can't be null; a task made without one gets the current day.
 * `customer`, `project` and `milestone` are also what time records on the task relate to.
 */
const task = object({
  id: text,
  title: text,
  completed: flag,
  description: maybe(text),
  due_on: day,
  work_type: maybe(ref('workType')),
  estimated_duration: maybe(object({ value: number, unit: oneOf('min') })),
  assignee: maybe(ref('user')),
  customer: maybe(customer),
  deal: maybe(ref('deal')),
  milestone: maybe(ref('milestone')),
  project: maybe(ref('project')),
  custom_fields: customFields,
})

/**
 * The two `ended` fields may be absent but not null, so a period that still runs must leave them
 * out.
 */
const phasePeriod = object({
  phase: ref('dealPhase'),
  started_at: dateTime,
  started_by: ref('user'),
  ended_at: optional(dateTime),
  ended_by: optional(ref('user')),
})
/**
 * `lead` wraps its customer in an object. `remove` looks inside such rows by the name `customer`,
 * so deleting the customer sets the whole lead to null, not only the reference in it.
 */
const deal = object({
  id: text,
  title: text,
  status: oneOf('new', 'open', 'won', 'lost'),
  lead: maybe(object({ customer })),
  current_phase: ref('dealPhase'),
  phase_history: list(phasePeriod),
  estimated_value: maybe(money),
  estimated_probability: maybe(number),
  estimated_closing_date: maybe(day),
  responsible_user: maybe(ref('user')),
  source: maybe(ref('dealSource')),
  quotations: list(ref('quotation')),
  custom_fields: customFields,
  reference: maybe(text),
  department: maybe(ref('department')),
  lost: maybe(object({ reason: maybe(ref('lostReason')), extra_info: maybe(text) })),
  closed_at: maybe(dateTime),
  created_at: maybe(dateTime),
  updated_at: maybe(dateTime),
})
const quotation = object({
  id: text,
  name: maybe(text),
  title: maybe(text),
  sent: flag,
  status: oneOf('pending', 'accepted'),
})

const project = object({
  id: text,
  title: text,
  status: oneOf('active', 'on_hold', 'done', 'cancelled'),
  customer: maybe(customer),
})
/**
 * `project` can't be null, and `milestonesOf` relies on that when it reads the project's id
 * without a check.
 */
const milestone = object({
  id: text,
  name: text,
  status: oneOf('open', 'closed'),
  due_on: day,
  invoicing_method: oneOf('time_and_materials', 'fixed_price', 'non_invoiceable'),
  project: ref('project'),
})
const product = object({
  id: text,
  name: maybe(text),
  code: maybe(text),
  purchase_price: maybe(money),
  selling_price: maybe(money),
})

/**
 * `time` and `images` are left out of replies unless asked for. Image locations are stored in
 * their short form and made whole only on the way out.
 */
const workOrder = object({
  id: text,
  state: oneOf('draft', 'finalized', 'sent'),
  customer,
  starts_at: dateTime,
  title: maybe(text),
  description: maybe(text),
  location: maybe(address),
  department: maybe(ref('department')),
  document_template: maybe(ref('documentTemplate')),
  time: list(object({ started_at: dateTime, duration: whole, description: maybe(text), users: list(ref('user')) })),
  materials: list(object({ product: maybe(ref('product')), name: text, quantity: number, unit_price: money })),
  milestone: maybe(ref('milestone')),
  project: maybe(ref('project')),
  images: list(object({ id: text, location: text })),
  custom_fields: customFields,
  distance: maybe(object({ value: number, unit: oneOf('km') })),
  event: maybe(ref('event')),
})

/**
 * The customer of an invoicee is spelled out as an object because it may carry a name. A `ref`
 * would read the same value but keep only its type and id.
 */
const invoice = object({
  id: text,
  status: oneOf('draft', 'outstanding', 'matched'),
  invoice_number: maybe(text),
  invoice_date: maybe(day),
  due_on: maybe(day),
  paid: flag,
  paid_at: maybe(dateTime),
  payments: list(object({ payment: money })),
  total: object({
    tax_exclusive: money,
    tax_inclusive: money,
    payable: money,
    due: money,
    taxes: list(object({ rate: number, taxable: money, tax: money })),
  }),
  invoicee: object({
    name: text,
    vat_number: maybe(text),
    vat: maybe(text),
    customer: object({ type: oneOf('contact', 'company'), id: text, name: optional(text) }),
    for_attention_of: maybe(object({ name: text, contact: ref('contact') })),
  }),
  department: maybe(object({ type: oneOf('department'), id: text, name: text })),
  discounts: list(object({ description: text, type: text, value: number })),
})

/**
 * Time spent on a contact, a company or a ticket is accepted, but `relatesTo` has no branch for
 * these and gives an empty list.
 */
const subject = ref('todo', 'milestone', 'event', 'contact', 'company', 'ticket', 'project')
/**
 * `relates_to` isn't a field here. It is worked out from `subject` for each reply that asks for
 * it, so it follows later changes to the task or project.
 */
const timeRecord = object({
  id: text,
  started_at: dateTime,
  ended_at: dateTime,
  duration: whole,
  description: maybe(text),
  user: ref('user'),
  work_type: maybe(ref('workType')),
  subject: maybe(subject),
  invoiceable: maybe(flag),
  subtract_breaks: maybe(flag),
})
const timer = object({
  id: text,
  started_at: dateTime,
  description: maybe(text),
  subject: maybe(subject),
  work_type: maybe(ref('workType')),
  invoiceable: maybe(flag),
})

/**
 * `subject` ties the file to its owner inside the service and is taken out of replies.
 */
const file = object({
  id: text,
  name: text,
  mime_type: { ...text, plain: () => 'application/octet-stream' },
  updated_at: dateTime,
  subject: ref('contact', 'company', 'deal'),
})

/**
 * The inner `as const` on each row keeps the exact words. Without it the spread would widen them
 * to plain strings, and `oneOf` could no longer give a type of fixed choices.
 */
export const historyKinds = [
  ...(['call', 'client_satisation_mail_sent_project', 'client_satisation_mail_sent_ticket', 'creditnote'] as const),
  ...(['email', 'gmail_email', 'invoice', 'mail_sent', 'mailing', 'order'] as const),
  ...(['file', 'note', 'permanent_note'] as const),
  ...(['company', 'contact', 'deal', 'edit', 'event', 'linkedin', 'meeting', 'product', 'project', 'sale'] as const),
  ...(['ticket_closed', 'timetracking', 'todo'] as const),
  ...(['client_form_filled_out', 'custom', 'external_interaction'] as const),
] as const
/**
 * Not every type here can be included in a reply: "call", "creditNote", "invoice", "meeting" and
 * "timeTracking" have no entry in `kindOfType`, so `replyWith` passes them over.
 */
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
 * "note" is put first because `oneOf` takes its first choice as the default; that it comes again
 * in the list does no harm. `about` names the customer whose history this is and stays out of
 * replies.
 */
const historyEntry = object({
  id: text,
  title: text,
  type: oneOf('note', ...historyKinds),
  recorded_at: dateTime,
  description: maybe(text),
  relates_to: maybe(ref(...aboutTypes)),
  about: customer,
})

/**
 * `isGood` has a case for each of these. A new type needs one there, and one in `asStored` if its
 * value isn't kept as it was written.
 */
export const customFieldTypes = [
  ...(['single_line', 'multi_line', 'email', 'telephone', 'url', 'single_select', 'multi_select', 'date'] as const),
  ...(['integer', 'number', 'money', 'auto_increment', 'boolean', 'contact', 'company', 'product', 'user'] as const),
] as const
const customFieldDefinition = object({
  id: text,
  label: text,
  context: oneOf('contact', 'company', 'todo', 'sale', 'work_orders'),
  type: oneOf('single_line', ...customFieldTypes),
  required: flag,
  configuration: maybe(object({ options: list(text) })),
  group: maybe(text),
})

/**
 * Five kinds share this one schema object, so a field added here appears in all of them.
 */
const named = object({ id: text, name: text })
const department = object({
  id: text,
  name: text,
  status: oneOf('active', 'archived'),
  currency: { ...text, plain: () => 'EUR' },
  address: maybe(address),
})
/**
 * `learnTags` stores the text of the tag as its id too, and replies give only `tag`.
 */
const tag = object({ id: text, tag: text })
const mailTemplate = object({ id: text, name: text, type: text, language: { ...text, plain: () => 'en' } })
const documentTemplate = object({ id: text, name: text, is_default: flag })
/**
 * `names` is left out of replies, and searching looks at `name` alone.
 */
const area = object({ id: text, name: text, country: text, names: optional(object({ nl: text, fr: text, de: text })) })

/**
 * The type parameter keeps the exact schema of each kind, from which `RecordOf` gets its type.
 * Typing the schema simply as `Schema` would lose the fields.
 */
const kind = <S extends Schema<{ id: string }>>(
  title: string,
  schema: S,
  order?: (record: Value<S>) => string | number,
) => ({
  title,
  schema,
  order,
})
/**
 * The minus sign puts later times first in an ascending sort: 2020-10-06 gives -1601942400000,
 * which is less than -1601856000000 for the day before.
 */
const newest = (time: string) => -Date.parse(time)

/**
 * The third argument gives the value to sort by, smallest first. A deal without `created_at`
 * counts as made in 1970 and ends up last, while an invoice without a date counts as from 2999 and
 * comes first. Days as text sort correctly because year, month and day have fixed widths.
 */
export const kinds = {
  activityTypes: kind('Activity type', named),
  callOutcomes: kind('Call outcome', named),
  calls: kind('Call', call),
  companies: kind('Company', company, foldedNames),
  contacts: kind('Contact', contact, foldedNames),
  customFieldDefinitions: kind('Custom field', customFieldDefinition),
  dealPhases: kind('Phase', named),
  dealSources: kind('Source', named),
  deals: kind('Deal', deal, (record) => newest(record.created_at ?? '1970-01-01')),
  departments: kind('Department', department),
  documentTemplates: kind('Document template', documentTemplate),
  events: kind('Event', event, (record) => Date.parse(record.starts_at)),
  files: kind('File', file, (record) => newest(record.updated_at)),
  history: kind('History entry', historyEntry, (record) => newest(record.recorded_at)),
  invoices: kind('Invoice', invoice, (record) => newest(record.invoice_date ?? '2999-01-01')),
  levelTwoAreas: kind('Area', area, foldedNames),
  mailTemplates: kind('Mail template', mailTemplate),
  meetingReports: kind('Meeting report', meetingReport, (record) => newest(record.created_at)),
  meetings: kind('Meeting', meeting),
  milestones: kind('Milestone', milestone, (record) => record.due_on),
  products: kind('Product', product, foldedNames),
  projects: kind('Project', project, foldedNames),
  quotations: kind('Quotation', quotation),
  tags: kind('Tag', tag, foldedNames),
  tasks: kind('Task', task, (record) => record.due_on),
  timeTracking: kind('Time record', timeRecord, (record) => Date.parse(record.started_at)),
  timers: kind('Timer', timer),
  users: kind('User', user, foldedNames),
  workOrders: kind('Work order', workOrder, (record) => newest(record.starts_at)),
  workTypes: kind('Work type', named),
}

/**
 * Both types follow from `kinds`, so a new entry there widens them. `kindOfType` and the
 * presenters are kept by hand, and the compiler won't say when an entry is missing there.
 */
export type Kind = keyof typeof kinds
export type RecordOf<K extends Kind> = Value<(typeof kinds)[K]['schema']>

/** A record with these fields, and plain defaults for the others. */
export function blank<K extends Kind>(kind: K, fields: Partial<RecordOf<K>> & { id: string }): RecordOf<K> {
  // A key with the value undefined would overwrite the default in the spread below. Null stays, as
  // it is a value of its own.
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  // Nothing is checked here, and the merge goes one level deep: a nested object that is given
  // replaces the default whole. `plain` runs anew for every record, so default times are those of
  // the call.
  return { ...kinds[kind].schema.plain(), ...Object.fromEntries(given) } as RecordOf<K>
}

/** The kind of record that a reference's type stands for. */
export const kindOfType: Record<string, Kind> = {
  activityType: 'activityTypes',
  area_level_two: 'levelTwoAreas',
  callOutcome: 'callOutcomes',
  company: 'companies',
  contact: 'contacts',
  customFieldDefinition: 'customFieldDefinitions',
  deal: 'deals',
  dealPhase: 'dealPhases',
  dealSource: 'dealSources',
  department: 'departments',
  documentTemplate: 'documentTemplates',
  event: 'events',
  milestone: 'milestones',
  product: 'products',
  project: 'projects',
  quotation: 'quotations',
  todo: 'tasks',
  user: 'users',
  workType: 'workTypes',
  work_order: 'workOrders',
}

/*
 * Ties each kind of record to its title, the permission it needs, its schema and its sort order.
 * The store builds one collection from each entry of the table, and the types of kinds and records
 * are derived from the same table, so a new entry reaches both. References name their targets
 * differently, so a second table leads from a reference's type to the kind, which the store uses
 * to look records up. New records get their defaults from the schema of their kind.
 */
import type { Schema, Value } from '../kit/schema'
/** Every kind of record that the service keeps, named like its group of calls. */
import { foldedNames } from '../kit/search'
import { deal, invoice, milestone, product, project, quotation, workOrder } from './business'
import { call, event, meeting, meetingReport, task, timer, timeRecord } from './calendar'
import { company, contact, user } from './people'
import {
  area,
  customFieldDefinition,
  department,
  documentTemplate,
  file,
  historyEntry,
  mailTemplate,
  named,
  tag,
} from './reference'

/**
 * The type parameter keeps the exact schema, so that order gets a typed record and RecordOf can
 * find the fields later. Without an order, the collection is handed undefined.
 */
const kind = <S extends Schema<{ id: string }>>(
  title: string,
  /** What a user needs for the group of calls, and the sample user has. Lists that all areas read need none. */
  permission: string | null,
  schema: S,
  order?: (record: Value<S>) => string | number,
) => ({
  title,
  permission,
  schema,
  order,
})
/**
 * Negated milliseconds, so that a later time gives a smaller key: 1970-01-02 gives -86400000 and
 * comes before 1970-01-01 with zero. Text that is no date gives NaN, which has no place in an
 * order, hence the fallback dates below.
 */
const newest = (time: string) => -Date.parse(time)

/**
 * The keys serve as names of the collections, so renaming one changes the store and the values of
 * kindOfType too. Fallback dates choose the end of the list: a deal without a date goes behind
 * later ones, an undated invoice goes in front. Events and time records run from early to late
 * instead.
 */
export const kinds = {
  activityTypes: kind('Activity type', null, named),
  callOutcomes: kind('Call outcome', null, named),
  calls: kind('Call', 'calendar', call),
  companies: kind('Company', 'companies', company, foldedNames),
  contacts: kind('Contact', 'contacts', contact, foldedNames),
  customFieldDefinitions: kind('Custom field', null, customFieldDefinition),
  dealPhases: kind('Phase', null, named),
  dealSources: kind('Source', null, named),
  deals: kind('Deal', 'deals', deal, (record) => newest(record.created_at ?? '1970-01-01')),
  departments: kind('Department', null, department),
  documentTemplates: kind('Document template', null, documentTemplate),
  events: kind('Event', 'calendar', event, (record) => Date.parse(record.starts_at)),
  files: kind('File', null, file, (record) => newest(record.updated_at)),
  history: kind('History entry', null, historyEntry, (record) => newest(record.recorded_at)),
  invoices: kind('Invoice', 'invoices', invoice, (record) => newest(record.invoice_date ?? '2999-01-01')),
  levelTwoAreas: kind('Area', null, area, foldedNames),
  mailTemplates: kind('Mail template', null, mailTemplate),
  meetingReports: kind('Meeting report', 'calendar', meetingReport, (record) => newest(record.created_at)),
  meetings: kind('Meeting', 'calendar', meeting),
  milestones: kind('Milestone', 'projects', milestone, (record) => record.due_on),
  products: kind('Product', null, product, foldedNames),
  projects: kind('Project', 'projects', project, foldedNames),
  quotations: kind('Quotation', 'deals', quotation),
  tags: kind('Tag', null, tag, foldedNames),
  tasks: kind('Task', 'calendar', task, (record) => record.due_on),
  timeTracking: kind('Time record', 'time_tracking', timeRecord, (record) => Date.parse(record.started_at)),
  timers: kind('Timer', 'time_tracking', timer),
  users: kind('User', null, user, foldedNames),
  workOrders: kind('Work order', 'work_orders', workOrder, (record) => newest(record.starts_at)),
  workTypes: kind('Work type', null, named),
}

export type Kind = keyof typeof kinds
export type RecordOf<K extends Kind> = Value<(typeof kinds)[K]['schema']>

/** A record with these fields, and plain defaults for the others. */
export function blank<K extends Kind>(kind: K, fields: Partial<RecordOf<K>> & { id: string }): RecordOf<K> {
  // An undefined value would overwrite the default when spread, so it is dropped: a tag given as
  // undefined keeps its plain text. Null is kept and does replace the default.
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  // Given fields come last and win. The merge is one level deep, so a given total of an invoice
  // replaces the whole default total. The cast is needed as fromEntries loses the field types;
  // nothing is checked against the schema here.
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

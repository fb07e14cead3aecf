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

const kind = <S extends Schema<{ id: string }>>(
  title: string,
  schema: S,
  order?: (record: Value<S>) => string | number,
) => ({
  title,
  schema,
  order,
})
const newest = (time: string) => -Date.parse(time)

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

export type Kind = keyof typeof kinds
export type RecordOf<K extends Kind> = Value<(typeof kinds)[K]['schema']>

/** A record with these fields, and plain defaults for the others. */
export function blank<K extends Kind>(kind: K, fields: Partial<RecordOf<K>> & { id: string }): RecordOf<K> {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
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

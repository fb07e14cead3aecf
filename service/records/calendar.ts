/** Events with what belongs to them, tasks, time records and the timer. */
import { dateTime, day, flag, list, maybe, number, object, oneOf, ref, text, whole } from '../kit/schema'
import { customer, customFields } from './shared'

export const event = object({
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

/**
 * A call has no time or attendees of its own; they are on the event. As event_id is plain text
 * without a type, the reader has to know that it belongs to events.
 */
export const call = object({
  id: text,
  event_id: text,
  completed: flag,
  outcome: maybe(ref('callOutcome')),
  outcome_summary: maybe(text),
})
export const meeting = object({
  id: text,
  event_id: text,
  completed: flag,
  project: maybe(ref('project')),
  milestone: maybe(ref('milestone')),
})
/**
 * The report refers to the event, not to the meeting, so both are matched through the event's id.
 */
export const meetingReport = object({
  id: text,
  created_at: dateTime,
  event: ref('event'),
  summary: text,
  customer: maybe(customer),
})

export const task = object({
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
 * Time records and timers share this, so a timer's subject also fits the record made from it. The
 * type "ticket" has no entry in kindOfType, so lookUp gives undefined for it.
 */
const subject = ref('todo', 'milestone', 'event', 'contact', 'company', 'ticket', 'project')
/**
 * Start, end and duration are all stored and not checked against each other here, so a change to
 * one calls for a change to another.
 */
export const timeRecord = object({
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
/**
 * Unlike a time record, it has no end, duration or user.
 */
export const timer = object({
  id: text,
  started_at: dateTime,
  description: maybe(text),
  subject: maybe(subject),
  work_type: maybe(ref('workType')),
  invoiceable: maybe(flag),
})

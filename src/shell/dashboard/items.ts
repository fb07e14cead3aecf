import type { RecordsById } from '@/core/kit/records'
import { getEntityName } from '@/core/users/entityName'
import { getTimeSlot } from '@/extensions/agenda/eventTimes'
import { isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { isCustomer } from '@/records/kit/relatedCustomer'
import type { CalendarEvent, PhoneCall } from '@/records/types/calendar'
import type { Company, Contact } from '@/records/types/people'
import type { Task } from '@/records/types/tasks'

/** The rows of a day, made from the records that the stores hold. */

export type ItemType = 'task' | 'call' | 'meeting'

export interface DueItem extends Task {
  readonly type: 'task'
  readonly isDone: boolean
}

interface EventItem extends CalendarEvent {
  readonly type: ItemType
  /** The time slot, "09:00 - 10:00". */
  readonly meta: string
  /** Of the task that is planned here. */
  readonly taskId?: string
  /** Of calls whose record is known. */
  readonly completed?: boolean
}

export interface ScheduledItem extends EventItem {
  readonly isNow: boolean
  /** It is over, done or not. */
  readonly isDone: boolean
}

type Moments = Pick<CalendarEvent, 'starts_at' | 'ends_at'>

export function getExtraEventInfo({ starts_at: startsAt, ends_at: endsAt }: Moments, now: Date) {
  const end = isoToDate(endsAt)
  return { isNow: isoToDate(startsAt) <= now && now <= end, isDone: end < now }
}

export const byStart = (one: Moments, other: Moments) =>
  isoToDate(one.starts_at).getTime() - isoToDate(other.starts_at).getTime()

/** A planned slot says what is to be done there, which the task's description tells best. */
export function toTaskItem(event: CalendarEvent, tasks: RecordsById<Task>): EventItem {
  const taskId = event.task?.id
  const title = (taskId && tasks.get(taskId)?.description) || event.title
  return { ...event, type: 'task', title, meta: getTimeSlot(event), taskId }
}

interface Customers {
  readonly contact: RecordsById<Contact>
  readonly company: RecordsById<Company>
}

interface Calls {
  readonly byId: RecordsById<PhoneCall>
  readonly byEventId: { get: (eventId: string) => string | undefined }
}

export function toCallItem(event: CalendarEvent, customers: Customers, calls: Calls): EventItem {
  const link = event.links?.[0]
  const customer = link && isCustomer(link) ? customers[link.type].get(link.id) : undefined
  const call = calls.byId.get(calls.byEventId.get(event.id) ?? '')
  return {
    ...event,
    type: 'call',
    title: translate('call.with', { customer: getEntityName(customer) }),
    meta: getTimeSlot(event),
    ...(call && { completed: call.completed }),
  }
}

export const toMeetingItem = (event: CalendarEvent): EventItem => ({
  ...event,
  type: 'meeting',
  meta: getTimeSlot(event),
})

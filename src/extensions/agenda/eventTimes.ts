/*
 * Turns the stored start and end of an event into the text of its time slot and into flags that
 * compare it with the present.
 */
import {
  addDays,
  dateToLongDateString,
  dateToShortDateString,
  dateToTimeString,
  getStartOfDay,
  isoToDate,
  isToday,
} from '@/localisation/dates'
import type { CalendarEvent } from '@/records/types/calendar'

type Times = Pick<CalendarEvent, 'starts_at' | 'ends_at'>

/** "09:00 - 10:30", and "09:00 - 05/06/2021 17:00" where it ends on another day. Midnight still ends its own. */
export function getTimeSlot({ starts_at, ends_at }: Times) {
  const [start, end] = [isoToDate(starts_at), isoToDate(ends_at)]
  // The limit is the midnight after the start. From 09:00 on the 5th, an end at 00:00 on the 6th
  // is not beyond it and gets no date, while 01:00 on the 6th does.
  const day = end > addDays(getStartOfDay(start), 1) ? `${dateToShortDateString(end)} ` : ''
  return `${dateToTimeString(start)} - ${day}${dateToTimeString(end)}`
}

/** "May 4th, 2021 • 09:00 - 10:30" */
export const getDateAndTimeSlot = (event: Times) =>
  `${dateToLongDateString(isoToDate(event.starts_at))} • ${getTimeSlot(event)}`

export interface EventStatus {
  readonly completed: boolean
  readonly isNow?: boolean
  readonly isPassed?: boolean
  readonly isToday?: boolean
}

/** As of this moment: it doesn't follow the clock. */
export function getEventStatus({ starts_at, ends_at }: Times, completed = false): Required<EventStatus> {
  const [start, end, now] = [isoToDate(starts_at), isoToDate(ends_at), new Date()]
  // Both ends count as now, so at the exact end isNow holds and isPassed doesn't. Completing an
  // event rules out isPassed but not isNow, and isToday looks at the start alone.
  return { completed, isNow: start <= now && now <= end, isPassed: end < now && !completed, isToday: isToday(start) }
}

import { dateToLongDateString, dateToTimeString, isoToDate, isToday } from '@/localisation/dates'
import type { CalendarEvent } from '@/records/types/calendar'

type Times = Pick<CalendarEvent, 'starts_at' | 'ends_at'>

/** "09:00 - 10:30" */
export const getTimeSlot = ({ starts_at, ends_at }: Times) =>
  `${dateToTimeString(isoToDate(starts_at))} - ${dateToTimeString(isoToDate(ends_at))}`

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
  return { completed, isNow: start <= now && now <= end, isPassed: end < now && !completed, isToday: isToday(start) }
}

import { addDays, getStartOfDay, setTime } from '@/localisation/dates'
import type { User, Weekday } from '@/records/types/people'

const weekday: readonly Weekday[] = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday']

/** Whether the time runs across the beginning or the end of a lunch break. Time inside a break doesn't. */
export function canEnableLunchbreak(schedule: User['working_schedule'], start?: Date, end?: Date): boolean {
  if (!schedule || !start || !end) return false
  for (let day = getStartOfDay(start); day <= end; day = getStartOfDay(addDays(day, 1))) {
    const name = weekday[day.getDay()]
    const lunch = name && schedule[name]?.lunch_break
    // Minutes by the wall clock, also on a day on which it is put forward or back.
    const edges = lunch ? [lunch.start_time, lunch.end_time].map((minutes) => setTime(day, { minutes })) : []
    if (edges.some((edge) => start < edge && edge < end)) return true
  }
  return false
}

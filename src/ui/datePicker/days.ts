import { addDays, addMonths, format, getEndOfMonth, parseToDate } from '@/localisation/dates'
import { getFirstWeekday } from '@/localisation/weekStart'

/** From 0 for the first day of the region's week. */
export const placeInWeek = (day: Date) => (day.getDay() - getFirstWeekday() + 7) % 7

/** How far an arrow key leads among places that stand in rows. */
export const stepOf = (key: string, columns: number): number | undefined =>
  ({ ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns })[key]

/** The day a key leads to: arrows by day and week, Home and End in the week, Page Up and Down by month, with Shift by year. */
export function dayByKey(day: Date, key: string, isShiftHeld: boolean): Date | undefined {
  const step = stepOf(key, 7)
  if (step) return addDays(day, step)
  if (key === 'Home') return addDays(day, -placeInWeek(day))
  if (key === 'End') return addDays(day, 6 - placeInWeek(day))
  // The 31st becomes the last day of a shorter month.
  if (key === 'PageUp') return addMonths(day, isShiftHeld ? -12 : -1)
  if (key === 'PageDown') return addMonths(day, isShiftHeld ? 12 : 1)
  return undefined
}

/** Now, when there is no value or none that can be read. */
export function dateOf(value: Date | string | null | undefined): Date {
  const date = value ? parseToDate(value) : undefined
  return date && !Number.isNaN(date.getTime()) ? date : new Date()
}

/** Another day at the same time. */
export function moveToDay(date: Date, day: Date): Date {
  const moved = new Date(date)
  moved.setFullYear(day.getFullYear(), day.getMonth(), day.getDate())
  return moved
}

export const daysIn = (month: Date) => getEndOfMonth(month).getDate()

/** In the order of the region's week, in two or three letters. */
export function weekdayNames() {
  const today = new Date()
  return Array.from({ length: 7 }, (_, index) => format(addDays(today, index - placeInWeek(today)), 'EEEEEE'))
}

export const twoDigits = (value: number) => String(value).padStart(2, '0')

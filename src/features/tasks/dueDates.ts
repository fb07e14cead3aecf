/*
 * Reads a task's due day and words it for a row, with a relative word for yesterday, today and
 * tomorrow and a short date for the rest.
 */
import { apiDateToDate, dateToShortDateString, isToday, isTomorrow, isYesterday } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { Task } from '@/records/types/tasks'

/** Nothing for a task that came without a readable day. */
export function getDueDate({ due_on }: Task): Date | undefined {
  // An unreadable day gives an invalid Date, whose time is NaN.
  const date = apiDateToDate(due_on)
  return Number.isNaN(date.getTime()) ? undefined : date
}

/**
 * Lower case, as the word lands inside a sentence.
 */
function dateToTaskItemFormatString(date: Date) {
  if (isToday(date)) return translate('date.today').toLowerCase()
  if (isTomorrow(date)) return translate('date.tomorrow').toLowerCase()
  if (isYesterday(date)) return translate('date.yesterday').toLowerCase()
  return dateToShortDateString(date)
}

/** For a row: "Due tomorrow", "Due 05/04/2021". */
export function getDueLabel(task: Task) {
  const date = getDueDate(task)
  return date && translate('tasks.due', { date: dateToTaskItemFormatString(date) })
}

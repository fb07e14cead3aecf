/*
 * Derives what the hours card shows from the draft's entries: groups by day, the total, and the
 * texts for durations and time slots. Entries store a start and a duration, so an end is computed
 * whenever one is needed. The selectors recompute only when the list of hours is replaced.
 */
import { createSelector } from 'reselect'
import { getTimeSlot } from '@/extensions/agenda/eventTimes'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { addSeconds, dateToAPIDate, dateToISO, isoToDate } from '@/localisation/dates'
import { secondsToDurationObject } from '@/localisation/durations'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'

/** An entry counts once for each employee. */
export const workedSeconds = ({ duration, user_ids }: WorkHourEntry) => duration * user_ids.length

/**
 * Inverse of what the form does on submit: 08:00 with a duration of 5400 ends at 09:30.
 */
export function periodOf({ started_at, duration }: WorkHourEntry) {
  const starts_at = isoToDate(started_at)
  return { starts_at, ends_at: addSeconds(starts_at, duration) }
}

/**
 * Compares moments, not texts, as entries may carry different offsets.
 */
const startOf = ({ started_at }: WorkHourEntry) => isoToDate(started_at).getTime()

/** By the device's day on which they start, the newest day first; within a day by moment, then by duration. */
export function groupByDay(entries: readonly WorkHourEntry[]) {
  const days = new Map<string, WorkHourEntry[]>()
  // Sorts a copy, because `sort` works in place and the list belongs to the store.
  for (const entry of [...entries].sort(
    (one, other) => startOf(one) - startOf(other) || one.duration - other.duration,
  )) {
    const day = dateToAPIDate(isoToDate(entry.started_at))
    days.set(day, [...(days.get(day) ?? []), entry])
  }
  // The map keeps the order of insertion, so its days run from old to new. Reversing turns only
  // the days around; the entries within each stay in ascending order.
  return Array.from(days, ([title, data]) => ({ title, data })).reverse()
}

export const selectGroupedWorkHoursByDate = createSelector([selectWorkHours], groupByDay)

/**
 * An hour worked by two employees adds 7200, not 3600.
 */
export const selectTotalDurationInSeconds = createSelector([selectWorkHours], (entries) =>
  entries.reduce((total, entry) => total + workedSeconds(entry), 0),
)

/** Cut to hundredths of an hour: "1.08 Work hours". */
export function totalText(seconds: number) {
  const { hours, minutes } = secondsToDurationObject(seconds)
  // Stays in whole hundredths until the last division: 1 hour and 5 minutes give 100 + 8, so 1.08.
  // Cutting 69 / 60 * 100 instead would yield 114.
  const total = (hours * 100 + Math.floor((minutes * 100) / 60)) / 100
  return `${formatNumber(total)} ${translate('work_orders.work_hour', { count: Math.ceil(total) })}`
}

/** "2h", "1h05". */
export function durationText(seconds: number) {
  const { hours, minutes } = secondsToDurationObject(seconds)
  // Minutes are padded so that 1h05 can't be read as 1h5; whole hours leave them out.
  return `${hours}h${minutes ? String(minutes).padStart(2, '0') : ''}`
}

export function slotText(entry: WorkHourEntry) {
  const { starts_at, ends_at } = periodOf(entry)
  return getTimeSlot({ starts_at: dateToISO(starts_at), ends_at: dateToISO(ends_at) })
}

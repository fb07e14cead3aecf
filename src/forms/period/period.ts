import { addSeconds, dateToISO, differenceInFullSeconds, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { TimeRecord } from '@/records/types/time'

/** The values of a form in which start, end and duration pull on each other. */
export interface Period {
  starts_at: Date
  ends_at: Date
  /** Whole seconds; below 0 while the end lies before the start. */
  duration: number
}

export const periodBetween = (starts_at: Date, ends_at: Date): Period => ({
  starts_at,
  ends_at,
  duration: differenceInFullSeconds(ends_at, starts_at),
})

export const periodFrom = (starts_at: Date, duration: number): Period => ({
  starts_at,
  ends_at: addSeconds(starts_at, duration),
  duration,
})

export const periodUntil = (ends_at: Date, duration: number) => periodFrom(addSeconds(ends_at, -duration), duration)

/** A record's duration may be less than the time between its ends, when a break was taken off. */
export function periodOfRecord({ started_at, ended_at, duration }: TimeRecord): Period {
  const period = periodBetween(isoToDate(started_at), isoToDate(ended_at))
  return duration ? { ...period, duration } : period
}

/** Start and end, as the service takes them. */
export const timesOf = ({ starts_at, ends_at }: Omit<Period, 'duration'>) => ({
  starts_at: dateToISO(starts_at),
  ends_at: dateToISO(ends_at),
})

/** An unreadable date is refused too. */
export const validateEndsAt = (end: Date | string | null | undefined, { starts_at }: Period) =>
  end instanceof Date && differenceInFullSeconds(end, starts_at) > 0
    ? undefined
    : translate('input.end_time_should_be_after_start_time')

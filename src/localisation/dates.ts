// One function a module: the library's main entry would run all 250 of them at start-up.
import { differenceInSeconds } from 'date-fns/differenceInSeconds'
import { endOfDay } from 'date-fns/endOfDay'
import { format as formatWith } from 'date-fns/format'
import { formatDistance } from 'date-fns/formatDistance'
import { formatRelative } from 'date-fns/formatRelative'
import { parseISO } from 'date-fns/parseISO'
import { startOfDay } from 'date-fns/startOfDay'
import { getDateLocale } from './dateLocale'
import { getCurrentLocale } from './locale'

export { addDays } from 'date-fns/addDays'
export { addHours } from 'date-fns/addHours'
export { addMinutes } from 'date-fns/addMinutes'
export { addMonths } from 'date-fns/addMonths'
export { addSeconds } from 'date-fns/addSeconds'
export { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays'
export { differenceInHours } from 'date-fns/differenceInHours'
export { differenceInMinutes } from 'date-fns/differenceInMinutes'
export { endOfMonth as getEndOfMonth } from 'date-fns/endOfMonth'
export { getMonth } from 'date-fns/getMonth'
export { getYear } from 'date-fns/getYear'
export { isBefore } from 'date-fns/isBefore'
export { isThisMonth } from 'date-fns/isThisMonth'
export { isToday } from 'date-fns/isToday'
export { isTomorrow } from 'date-fns/isTomorrow'
export { isWithinInterval } from 'date-fns/isWithinInterval'
export { isYesterday } from 'date-fns/isYesterday'
export { startOfMinute as getStartOfMinute } from 'date-fns/startOfMinute'
export { startOfMonth as getStartOfMonth } from 'date-fns/startOfMonth'
export { subDays as subtractDays } from 'date-fns/subDays'
export { subHours as subtractHours } from 'date-fns/subHours'
export { subMinutes as subtractMinutes } from 'date-fns/subMinutes'
export { subSeconds as subtractSeconds } from 'date-fns/subSeconds'
// Without a locale these three take Sunday to Saturday, which the app keeps to in every language.
export { endOfWeek as getEndOfWeek } from 'date-fns/endOfWeek'
export { isThisWeek } from 'date-fns/isThisWeek'
export { startOfWeek as getStartOfWeek } from 'date-fns/startOfWeek'
export { differenceInSeconds, endOfDay as getEndOfDay }

export const formats = {
  SHORT_DATE: 'P',
  MEDIUM_DATE: 'PP',
  LONG_DATE: 'PPP',
  EXTRA_LONG_DATE: 'PPPP',
  ISO: "yyyy-MM-dd'T'HH:mm:ssxxx",
  API_DATE: 'yyyy-MM-dd',
  TIME: 'HH:mm',
  DATE_TIME: 'PP HH:mm',
  LOCAL_DATE_TIME: 'PPPp',
  ISO_WITHOUT_MS: "yyyy-MM-dd'T'HH:mm:ss",
} as const

export const tenses = { PAST: 'PAST', TODAY: 'TODAY', FUTURE: 'FUTURE' } as const
export type Tense = keyof typeof tenses

/** Records often lack a date, and what the service sends may be unreadable: both are written as an empty text. */
type MaybeDate = Date | null | undefined
const isReadable = (date: MaybeDate): date is Date => date instanceof Date && !Number.isNaN(date.getTime())

// Between the service's texts and dates

/** The service wants UTC with a written offset, and no milliseconds. */
export const dateToISO = (date: MaybeDate) =>
  isReadable(date) ? date.toISOString().replace(/\.[0-9]{3}Z/, '+00:00') : ''

export const dateToAPIDate = (date: MaybeDate) => (isReadable(date) ? formatWith(date, formats.API_DATE) : '')

const invalidDate = () => new Date(Number.NaN)

/** An invalid date when the text has another form. */
export function isoToDate(text: string) {
  if (!/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/.test(text)) return invalidDate()
  // Long lists read thousands of these. The platform's reader is by far the fastest, but may take February 30th for
  // March 2nd; the library's never does.
  return text.slice(8, 10) > '28' ? parseISO(text) : new Date(text)
}

/** Midnight here, not in UTC; an invalid date when the text has another form. */
export const apiDateToDate = (text: string) => (/^\d{4}-\d\d-\d\d$/.test(text) ? parseISO(text) : invalidDate())

export const parseToDate = (date: Date | string) => (typeof date === 'string' ? isoToDate(date) : date)

// For people to read

export const format = (date: MaybeDate, pattern: string, locale = getCurrentLocale()) =>
  isReadable(date) ? formatWith(date, pattern, { locale: getDateLocale(locale) }) : ''

export const dateToShortDateString = (date: MaybeDate, locale?: string) => format(date, formats.SHORT_DATE, locale)
export const dateToMediumDateString = (date: MaybeDate, locale?: string) => format(date, formats.MEDIUM_DATE, locale)
export const dateToLongDateString = (date: MaybeDate, locale?: string) => format(date, formats.LONG_DATE, locale)
export const dateToExtraLongDateString = (date: MaybeDate, locale?: string) =>
  format(date, formats.EXTRA_LONG_DATE, locale)
export const dateToTimeString = (date: MaybeDate, locale?: string) => format(date, formats.TIME, locale)

/** "Monday, January 5th". What joins the year goes with it: a comma, or the last "de" of "lunes, 5 de enero de 2026". */
export const dateToExtraLongDateStringWithoutYear = (date: MaybeDate, locale?: string) =>
  dateToExtraLongDateString(date, locale).replace(/([\s,]|\sde)?\s[0-9]{4}/g, '')

/** "5 minutes ago", "in about 2 hours". */
export const dateToDistanceString = (date: MaybeDate, base: Date = new Date(), locale = getCurrentLocale()) =>
  isReadable(date) ? formatDistance(date, base, { addSuffix: true, locale: getDateLocale(locale) }) : ''

/** "yesterday at 3:00 PM" within a week of the base, else the short date. */
export const dateToRelativeDistanceString = (date: MaybeDate, base: Date = new Date(), locale = getCurrentLocale()) =>
  isReadable(date) ? formatRelative(date, base, { locale: getDateLocale(locale) }) : ''

// Reckoning

export const getStartOfDay = (date: Date | string) => startOfDay(parseToDate(date))

/** Counts the second marks passed, so that running clocks that started apart tick together. */
export const differenceInFullSeconds = (later: Date, earlier: Date) =>
  Math.floor(later.getTime() / 1000) - Math.floor(earlier.getTime() / 1000)

export function getTense(date: Date | string): Tense {
  const today = getStartOfDay(new Date()).getTime()
  const day = getStartOfDay(date).getTime()
  if (today === day) return tenses.TODAY
  return today > day ? tenses.PAST : tenses.FUTURE
}

type TimeParts = { hours?: number; minutes?: number; seconds?: number; milliSeconds?: number }

/** A new date with the given parts; the others stay. */
export function setTime(date: Date, { hours, minutes, seconds, milliSeconds }: TimeParts) {
  const changed = new Date(date)
  if (hours !== undefined) changed.setHours(hours)
  if (minutes !== undefined) changed.setMinutes(minutes)
  if (seconds !== undefined) changed.setSeconds(seconds)
  if (milliSeconds !== undefined) changed.setMilliseconds(milliSeconds)
  return changed
}

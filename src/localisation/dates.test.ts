/*
 * Checks dates in both directions: the service's texts read and written, and the texts people see
 * in each language. The rest covers reckoning with weeks, tenses, seconds and durations. Tests
 * that depend on the present moment set a fake clock, which is put back after each test.
 */
import * as dates from './dates'
import { durationObjectToString, secondsToDurationObject } from './durations'
import { DATE_FORMAT_DAY, DATE_TIME_FORMAT, toDatePattern } from './fixedFormats'

// Jest lifts this call above the imports, so the modules load with the device language already
// fixed to English.
jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'en' }))

/**
 * Months count from 0, so this is 5 January, in local time.
 */
const monday = new Date(2026, 0, 5, 15, 4, 9)

afterEach(() => jest.useRealTimers())

describe('texts of the service', () => {
  test('a moment goes out in UTC without milliseconds, and comes back with its offset applied', () => {
    // The 999 milliseconds are cut off, not rounded up to the next second.
    expect(dates.dateToISO(new Date(Date.UTC(2026, 0, 5, 13, 45, 0, 999)))).toBe('2026-01-05T13:45:00+00:00')
    expect(dates.isoToDate('2026-01-05T13:45:00+02:00').toISOString()).toBe('2026-01-05T11:45:00.000Z')
  })

  test('a calendar date is a day here, whatever the day in UTC', () => {
    // Written in UTC, 23:59 would become the 6th west of Greenwich, and 00:01 below the 4th east
    // of it.
    expect(dates.dateToAPIDate(new Date(2026, 0, 5, 23, 59))).toBe('2026-01-05')
    expect(dates.dateToAPIDate(new Date(2026, 0, 5, 0, 1))).toBe('2026-01-05')
    expect(dates.apiDateToDate('2026-01-05')).toEqual(new Date(2026, 0, 5))
  })

  // The first four fail on their form: no time, milliseconds, or "Z" for an offset. February 30th
  // has the right form, but its day is above 28, so it goes to parseISO, which refuses it.
  test.each(['', '2026-01-05', '2026-01-05T13:45:00.000+00:00', '2026-01-05T13:45:00Z', '2026-02-30T13:45:00+00:00'])(
    '"%s" is no moment, and is written as nothing',
    (text) => {
      const date = dates.isoToDate(text)
      expect(date.getTime()).toBeNaN()
      const writers = [
        dates.dateToISO,
        dates.dateToAPIDate,
        dates.dateToShortDateString,
        dates.dateToExtraLongDateStringWithoutYear,
        dates.dateToDistanceString,
        dates.dateToRelativeDistanceString,
      ]
      // Each writer is called with the date alone. Passed straight to map, it would also get the
      // index as its locale or base.
      expect(writers.map((write) => write(date))).toEqual(writers.map(() => ''))
      expect(writers.map((write) => write(undefined))).toEqual(writers.map(() => ''))
    },
  )
})

test.each([
  ['en', '01/05/2026', 'Monday, January 5th', 'yesterday at 3:04 PM'],
  ['kl', '01/05/2026', 'Monday, January 5th', 'yesterday at 3:04 PM'],
  ['en-GB', '05/01/2026', 'Monday, 5 January', 'yesterday at 15:04'],
  ['nl-BE', '05-01-2026', 'maandag 5 januari', 'gisteren om 15:04'],
  ['de', '05.01.2026', 'Montag, 5. Januar', 'gestern um 15:04'],
  ['es', '05/01/2026', 'lunes, 5 de enero', 'ayer a las 15:04'],
  ['it', '05/01/2026', 'lunedì 5 gennaio', 'ieri alle 15:04'],
  ['fr', '05/01/2026', 'lundi 5 janvier', 'hier à 15:04'],
])('"%s" writes a date as %s, %s and %s', (locale, short, withoutYear, relative) => {
  expect(dates.dateToShortDateString(monday, locale)).toBe(short)
  expect(dates.dateToExtraLongDateStringWithoutYear(monday, locale)).toBe(withoutYear)
  // The base is the midnight after, less than nine hours later, yet it reads "yesterday" because
  // calendar days are compared.
  expect(dates.dateToRelativeDistanceString(monday, new Date(2026, 0, 6), locale)).toBe(relative)
})

test('formats of the older fields can be written', () => {
  expect(dates.format(monday, toDatePattern(DATE_FORMAT_DAY))).toBe('January 5, 2026')
  expect(dates.format(monday, toDatePattern(DATE_TIME_FORMAT), 'nl')).toBe('maandag, 05 jan. - 15:04')
  // A pattern already in the library's own form must come through unchanged.
  expect(toDatePattern(dates.formats.ISO)).toBe(dates.formats.ISO)
})

test('a week runs from Sunday to Saturday', () => {
  // 4 January 2026 is a Sunday, so the week holds the 4th to the 10th. A week starting on Monday
  // would count the 3rd in and the 10th out.
  jest.useFakeTimers({ now: new Date(2026, 0, 4, 12) })
  const days = [3, 4, 10, 11].map((day) => new Date(2026, 0, day, 23, 59))
  expect(days.map((day) => dates.isThisWeek(day))).toEqual([false, true, true, false])
})

// Only the day counts: 23:59 is still TODAY although the clock stands at 15:04, and the next
// midnight is FUTURE.
test.each([
  ['PAST', new Date(2026, 0, 4, 23, 59)],
  ['TODAY', new Date(2026, 0, 5, 23, 59)],
  ['FUTURE', new Date(2026, 0, 6)],
])('the tense is %s for %s', (tense, date) => {
  jest.useFakeTimers({ now: monday })
  expect(dates.getTense(date)).toBe(tense)
  // The same must hold for the service's text, which getTense parses first.
  expect(dates.getTense(dates.dateToISO(date))).toBe(tense)
})

test('full seconds count the marks passed', () => {
  const at = (time: string) => new Date(`2026-01-05T${time}`)
  // The moments are 0.2 seconds apart, which is no whole second, but the mark of second 1 lies
  // between them: 1 - 0 = 1.
  expect(dates.differenceInSeconds(at('10:00:01.100Z'), at('10:00:00.900Z'))).toBe(0)
  expect(dates.differenceInFullSeconds(at('10:00:01.100Z'), at('10:00:00.900Z'))).toBe(1)
})

test('setTime changes only what it is given, in a new date', () => {
  const date = new Date(2026, 0, 5, 15, 4, 9, 250)
  expect(dates.setTime(date, { seconds: 0 })).toEqual(new Date(2026, 0, 5, 15, 4, 0, 250))
  // An hour of 0 is a value to set, not a part left out; the minutes stay at 4.
  expect(dates.setTime(date, { hours: 0, milliSeconds: 0 })).toEqual(new Date(2026, 0, 5, 0, 4, 9))
  expect(date.getMilliseconds()).toBe(250)
})

// Hours run on past 24 instead of turning into days, and a negative duration reads as zero. The
// short form drops the seconds without rounding: 2 minutes 5 seconds give 00:02.
test.each([
  [125, '00:02:05', '00:02'],
  [360_000, '100:00:00', '100:00'],
  [-30, '00:00:00', '00:00'],
])('%d seconds read %s, or %s', (seconds, long, short) => {
  const duration = secondsToDurationObject(seconds)
  expect(durationObjectToString(duration)).toBe(long)
  expect(durationObjectToString(duration, {})).toBe(short)
})

/*
 * Checks when the end of a time slot carries its date: not at the midnight that closes the day,
 * but from later on.
 */
import { getTimeSlot } from '@/extensions/agenda/eventTimes'
import { dateToISO } from '@/localisation/dates'

/**
 * Months count from 0, so this is a day in January 2026, in local time.
 */
const at = (day: number, hour: number) => dateToISO(new Date(2026, 0, day, hour))

test.each([
  [5, 10, '09:00 - 10:00'],
  [6, 0, '09:00 - 00:00'],
  [6, 1, '09:00 - 01/06/2026 01:00'],
  [7, 17, '09:00 - 01/07/2026 17:00'],
])('from 9 on the 5th until the %ith at %i reads "%s"', (day, hour, text) =>
  expect(getTimeSlot({ starts_at: at(5, 9), ends_at: at(day, hour) })).toBe(text),
)

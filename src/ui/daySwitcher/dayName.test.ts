/*
 * Checks day names against a frozen clock.
 */
import { formatDateToHumanisedString } from './dayName'

// A minute before midnight, calendar days and elapsed hours disagree: "Tomorrow" is one minute
// away.
beforeAll(() => jest.useFakeTimers({ now: new Date(2021, 0, 1, 23, 59) }))
afterAll(() => jest.useRealTimers())

test.each([
  [new Date(2021, 0, 1, 0, 0), 'Today'],
  [new Date(2020, 11, 31, 23, 59), 'Yesterday'],
  [new Date(2021, 0, 2, 0, 0), 'Tomorrow'],
  [new Date(2021, 0, 5), 'Tuesday, January 5th'],
  [new Date(2020, 11, 30), 'Wednesday, December 30th, 2020'],
])('%s is %s', (date, name) => {
  expect(formatDateToHumanisedString(date)).toBe(name)
})

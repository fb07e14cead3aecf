/*
 * Checks where keys lead from a day and how a day is taken over, with expectations that rest on a
 * week starting on Sunday.
 */
import { dayByKey, moveToDay, weekdayNames } from './days'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'en-US' }))

/**
 * Months count from 1 here, and the hour is written too, to show that the time survives.
 */
const write = (date: Date | undefined) =>
  date && [date.getFullYear(), date.getMonth() + 1, date.getDate(), date.getHours()].join(' ')

test.each([
  ['ArrowLeft', false, [2026, 1, 1], '2025 12 31 9'],
  ['ArrowDown', false, [2024, 2, 26], '2024 3 4 9'],
  ['Home', false, [2026, 5, 1], '2026 4 26 9'],
  ['End', false, [2026, 5, 31], '2026 6 6 9'],
  ['PageDown', false, [2026, 1, 31], '2026 2 28 9'],
  ['PageUp', false, [2024, 3, 31], '2024 2 29 9'],
  ['PageUp', true, [2024, 2, 29], '2023 2 28 9'],
  ['Tab', false, [2026, 5, 4], undefined],
] as const)('%s with Shift %p from %p', (key, isShiftHeld, [year, month, day], expected) => {
  expect(write(dayByKey(new Date(year, month - 1, day, 9), key, isShiftHeld))).toBe(expected)
})

test('a day is taken over whole, also where the months differ in length', () => {
  // Setting the month before the day would make this 31 February, which rolls over to 3 March.
  expect(write(moveToDay(new Date(2026, 0, 31, 9), new Date(2026, 1, 28)))).toBe('2026 2 28 9')
  expect(weekdayNames()).toEqual(['Su', 'Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa'])
})

/*
 * Checks that a bare language takes the region of a device that speaks it, English that of any
 * device, and "en-GB" keeps its own.
 */
import { getDeviceLanguage } from '@/platform/locale'
import { getFirstWeekday } from './weekStart'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: jest.fn() }))

test.each([
  ['en', 'en-US', 0],
  ['en', 'nl-BE', 1],
  ['en-GB', 'en-US', 1],
  ['de', 'en-US', 1],
  ['es', 'es-MX', 0],
  ['nl_BE', undefined, 1],
])('a user of %s on a device of %s starts the week on day %i', (locale, device, day) => {
  jest.mocked(getDeviceLanguage).mockReturnValue(device)
  expect(getFirstWeekday(locale)).toBe(day)
})

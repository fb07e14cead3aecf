/*
 * Checks which language comes into force, which text a key has in it, and how values fill that
 * text. Only the device's language is mocked here; the texts come from the real catalogues. The
 * locale is state shared by all tests, and those that set none count on English.
 */
import { getDeviceLanguage } from '@/platform/locale'
import type { Catalogue, TranslationKey } from './catalogue'
import { getCurrentLocale, setDefaultLocale, setLocale } from './locale'
import { isTranslationKey, t, translate, type Values } from './translate'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: jest.fn() }))

// The promise is returned so that Jest waits for English before the next test.
afterEach(() => setLocale('en'))

test.each<[string, string | undefined]>([
  ['nl', 'nl-BE'],
  ['de', 'de'],
  ['kl', 'kl-GL'],
  ['en', 'pt-PT'],
  ['en', undefined],
])('starts in "%s" on a device in %s', async (expected, device) => {
  jest.mocked(getDeviceLanguage).mockReturnValue(device)
  // Not awaited yet: the later change must win, even if the French texts arrive last.
  const french = setLocale('fr')
  await setDefaultLocale()
  await french
  expect(getCurrentLocale()).toBe(expected)
})

// Lower-case keys name languages and upper-case ones countries: "de" is Alemán, "DE" is Allemagne.
// "pt" has no catalogue and reads as English.
test.each<[string, TranslationKey, string]>([
  ['en-GB', 'invoices.status.matched', 'Paid'],
  ['pt', 'invoices.status.matched', 'Paid'],
  ['kl', 'invoices.status.matched', 'Matched'],
  ['kl', 'empty.no_milestones', 'No phases to show'],
  ['nl', 'nl', 'Nederlands'],
  ['nl-BE', 'nl', 'Nederlands'],
  ['fr-CH', 'DE', 'Allemagne'],
  ['es', 'de', 'Alemán'],
  ['it', 'BE', 'Belgio'],
  ['de-AT', 'FR', 'Frankreich'],
])('under "%s" the text of "%s" is "%s"', async (locale, key, text) => {
  await setLocale(locale)
  expect(translate(key)).toBe(text)
})

test.each<[TranslationKey, Values | undefined, string]>([
  ['calls.seconds', { count: 1 }, '1 second'],
  ['calls.seconds', { count: 0 }, '0 seconds'],
  ['file_upload.upload_pending', { count: 2 }, 'Uploading 2 files'],
  ['meeting.total_work_order_duration', { count: 1, duration: 1.5 }, '1.5 hour'],
  ['meeting.total_work_order_duration', { count: 0, duration: 0.5 }, '0.5 hours'],
  ['communication.national_identification_number.NL', undefined, 'KvK'],
  ['alert.delete_contact', { name: '$& {{name}} <b>' }, 'Delete $& {{name}} <b>'],
  ['alert.delete_contact', undefined, 'Delete '],
])('%s with %j reads "%s"', (key, values, text) => {
  expect(t(key, values)).toBe(text)
})

test('a key that is not there', () => {
  expect(translate('')).toBe('')
  expect(translate(undefined)).toBe('')
  // "constructor" is inherited by every plain object, so a lookup that took more than own members
  // would find it.
  expect(['nl', 'constructor', 'navigator.button', 'xx'].filter(isTranslationKey)).toEqual(['nl'])
  expect(translate('xx' as TranslationKey)).toContain('xx')
})

// The type checker does the work here: a directive with no error beneath it is an error itself.
// The assertion merely uses the three constants.
test('wrong keys and incomplete catalogues do not compile', () => {
  // @ts-expect-error a key that no catalogue has
  const key: TranslationKey = 'alert.nothing'
  // @ts-expect-error a group with a surplus text
  const update: Catalogue['update'] = { title: '', context: '', button: '', more: '' }
  // @ts-expect-error a plural without its "other" form
  const seconds: Catalogue['calls']['seconds'] = { one: '' }
  expect([key, update, seconds]).toHaveLength(3)
})

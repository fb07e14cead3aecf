/*
 * Checks how amounts read per language, and the short labels of currencies.
 */
import { formatMoney, mapCurrencyToSymbol } from './money'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'en' }))

// Yen have no decimals, so 1234.5 rounds to 1.235. "EURO" is no three-letter code, so no formatter
// can be made and it follows the plain amount.
test.each([
  ['en-GB', { amount: 1234.5, currency: 'EUR' }, '€1,234.50'],
  ['kl', { amount: 1234.5, currency: 'EUR' }, '€1,234.50'],
  ['nl', { amount: '1234.5', currency: 'EUR' }, '€ 1.234,50'],
  ['de', { amount: 1234.5, currency: 'JPY' }, '1.235 ¥'],
  ['en', { amount: 1234.5, currency: null }, '1,234.50'],
  ['en', { amount: 1234.5, currency: 'EURO' }, '1,234.50 EURO'],
  ['en', { amount: null, currency: 'EUR' }, ''],
  ['en', undefined, ''],
])('under "%s" %j reads "%s"', (locale, money, text) => {
  // Intl may put no-break spaces beside the sign; the table has plain ones.
  expect(formatMoney(money, locale).replace(/\s/g, ' ')).toBe(text)
})

test.each([
  ['usd', '$ (USA)'],
  ['SEK', 'kr'],
  ['huf', 'HUF'],
  ['', '€'],
  [undefined, '€'],
])('the label of %s is %s', (code, label) => {
  expect(mapCurrencyToSymbol(code)).toBe(label)
})

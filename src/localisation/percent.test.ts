/*
 * Checks percentages per language: 9.975 survives rounding to three decimals and keeps them, a
 * third gets two.
 */
import { formatPercent } from './percent'

test.each([
  [0.055, 'en', '5.5%'],
  [0.055, 'de', '5,5 %'],
  [0.055, 'nl-BE', '5,5%'],
  [0.07, 'fr', '7 %'],
  [1 / 3, 'en', '33.33%'],
  [0.09975, 'kl', '9.975%'],
])('%p in %s is %s', (fraction, locale, text) => expect(formatPercent(fraction, locale).replace(/\s/, ' ')).toBe(text))

/*
 * Checks number texts without exponents, their form per language, and the test for ambiguous
 * thousands marks.
 */
import { formatNumber, hasThousandsMark, numberToText } from './numbers'

// 1.25e-8 has the digits 125 and the power -8, so seven zeros come between the point and 125.
test.each([
  [12.5, '12.5'],
  [1e-7, '0.0000001'],
  [-1.25e-8, '-0.0000000125'],
  [1.5e21, '1500000000000000000000'],
])('%p is written as %s', (number, text) => expect(numberToText(number)).toBe(text))

test.each([
  ['en', 12345.5, '12,345.5'],
  ['nl-BE', 12345.5, '12.345,5'],
  ['kl', 12345.5, '12,345.5'],
  ['nl-BE', '62.50', '62,50'],
  ['en', ' 62.50 ', '62.50'],
  ['en', '1.5e3', '1,500'],
  ['en', 1e-7, '0.0000001'],
])('texts in "%s" write %p as %s', (locale, number, text) => expect(formatNumber(number, locale)).toBe(text))

test('only digits in groups of three are taken for thousands', () => {
  const grouped = ['1,250', '12.500', '-2.000', '1 250', '1.250,50', '1.250.000', '1,234,56']
  // 0.125 fails on its leading zero, 1250.505 on the four digits before its mark.
  const plain = ['12.50', '0.125', '1250.505', '3.141592', '1250', '12abc']
  expect([...grouped, ...plain].filter(hasThousandsMark)).toEqual(grouped)
})

/*
 * Follows typed text to its number text and on to its number. "1.000.000" stays as typed, and
 * `readNumber` gives 1 for it because `parseFloat` stops at the second point.
 */
import { readNumber, transformNumber } from './numberText'

test.each([
  ['', null, null],
  ['12,5', '12.5', 12.5],
  ['1.2.3', '1.23', 1.23],
  ['1,000.50', '1000.50', 1000.5],
  ['1.000.000,5', '1000000.5', 1_000_000.5],
  ['1,000', '1.000', 1],
  ['1.000.000', '1.000.000', 1],
  ['1,234,56', '1,234,56', 1],
  ['12.5,', '12.5', 12.5],
  [',5', '0.5', 0.5],
  ['.', '0.', 0],
  ['05', '5', 5],
  ['007', '07', 7],
  ['00', '0', 0],
  ['0.5.5', '0.55', 0.55],
  ['1.', '1.', 1],
  ['-', '-', null],
  ['-,5', '-0.5', -0.5],
])('"%s" becomes the text %j and the number %j', (typed, text, number) => {
  expect(transformNumber(typed)).toBe(text)
  expect(readNumber(text)).toBe(number)
})

/*
 * Pins the hash to fixed numbers, since another result would give people other colours.
 */
import { entryForId, hashCode } from './hashCode'

test.each([
  ['abc', 96354],
  ['abcdefg', -1206291356],
  ['polygenelubricants', -2147483648],
  ['', 0],
  [undefined, 0],
  [12, 0],
])('%s gives the same number on every device', (text, expected) => {
  expect(hashCode(text)).toBe(expected)
})

test('even the smallest hash picks an entry', () => {
  // -2147483648 becomes 2147483648, which leaves 3 when divided by 5.
  expect(['abc', 'abcdefg', 'polygenelubricants'].map((id) => entryForId([0, 1, 2, 3, 4], id))).toEqual([4, 1, 3])
  expect(entryForId(['only'], 'polygenelubricants')).toBe('only')
})

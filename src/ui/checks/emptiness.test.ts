/*
 * Pins where the checks part ways: 5, true and {} are neither empty nor filled.
 */
import { areEmpty, checkIfItemHasSubsequentSiblings, hasValues, isEmpty, notEmpty } from './emptiness'

test.each([
  [undefined, true, false],
  [null, true, false],
  [false, true, false],
  [0, true, false],
  [Number.NaN, true, false],
  ['', true, false],
  [[], true, false],
  ['0', false, true],
  [['a'], false, true],
  [5, false, false],
  [true, false, false],
  [{}, false, false],
])('%p: isEmpty %p, notEmpty %p', (value, empty, filled) => {
  expect([isEmpty(value), notEmpty(value)]).toEqual([empty, filled])
})

test('lists of values', () => {
  // An empty list passes because `every` holds when there are no entries; a missing list doesn't.
  expect([areEmpty([]), areEmpty(undefined), areEmpty([0, '']), areEmpty([0, 'a'])]).toEqual([true, false, true, false])
  expect(hasValues([{ value: null }, {}, { value: '' }])).toBe(false)
  expect(hasValues([{ value: 0 }])).toBe(true)
  // From index 2 on only null is left; from 1 on there is still 'b'.
  expect(checkIfItemHasSubsequentSiblings(2, ['a', 'b', null])).toBe(false)
  expect(checkIfItemHasSubsequentSiblings(1, ['a', 'b', null])).toBe(true)
})

/*
 * Checks how the values of a form are combined with the stored numbers, and what a record without
 * stored ones gets.
 */
import { mapEmailAddressesToArray, mapPhoneNumbersToArray } from './communication'

/**
 * Two phones on purpose: a form shows the last of a type, so "3" is shown and "1" is the hidden
 * one that must survive.
 */
const stored = [
  { type: 'phone', number: '1' },
  { type: 'mobile', number: '2' },
  { type: 'phone', number: '3' },
] as const

// The service keeps nothing but what it is sent: a number that the form did not show must not be lost.
const cases = [
  ['an untouched form sends everything back', { mobile: '2', phone: '3', fax: undefined }, ['1', '2', '3']],
  ['a changed number takes the place of the one that was shown', { mobile: '2', phone: '4' }, ['1', '2', '4']],
  ['an emptied field removes only the number that was shown', { mobile: '', phone: '3' }, ['1', '3']],
  ['a type that the form does not have stays', { phone: '3', fax: '9' }, ['1', '2', '3', '9']],
] as const
test.each(cases)('%s', (_, shown, expected) => {
  expect(mapPhoneNumbersToArray(shown, stored).map(({ number }) => number)).toEqual(expected)
})

test('a new record gets what was filled in, in the order of the form', () => {
  // Of a list only the first number counts, and an empty field gives no entry.
  expect(mapPhoneNumbersToArray({ phone: ['1', '2'], fax: '' })).toEqual([{ type: 'phone', number: '1' }])
  expect(mapEmailAddressesToArray({ primary: 'ann@brevano.test', invoicing: undefined })).toEqual([
    { type: 'primary', email: 'ann@brevano.test' },
  ])
})

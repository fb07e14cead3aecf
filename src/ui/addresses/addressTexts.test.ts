/*
 * Checks how address texts are put together when parts are missing, and which addresses count as
 * empty.
 */
import { addressNotEmpty, addressTitleBasedOnType, getAddressText, getFullAddressText, isEmpty } from './addressTexts'

const address = { addressee: 'Els', line_1: 'Markt 1', postal_code: '9000', city: 'Gent', country: 'BE' }
/**
 * Each letter fills in one field: addressee, street, postal code, city, country. Fields left out
 * are null, undefined or '' by turns, so that each kind of emptiness is met.
 */
const of = (letters: string, country = 'BE') => ({
  addressee: letters.includes('A') ? 'Els' : null,
  line_1: letters.includes('S') ? 'Markt 1' : '',
  postal_code: letters.includes('P') ? '9000' : null,
  city: letters.includes('C') ? 'Gent' : undefined,
  country: letters.includes('K') ? country : '',
})

// No separator may be left over for a missing part: 'SK' gives the street, a comma and 'BE' on the
// next line.
test.each([
  ['ASPCK', null, 'Els\nMarkt 1,\n9000 Gent, BE'],
  ['SPCK', 'Vlaanderen', 'Markt 1,\n9000 Gent,\nVlaanderen, BE'],
  ['SPC', 'Vlaanderen', 'Markt 1,\n9000 Gent,\nVlaanderen'],
  ['SC', null, 'Markt 1,\nGent'],
  ['SK', null, 'Markt 1,\nBE'],
  ['SK', '', 'Markt 1,\nBE'],
  ['S', 'Vlaanderen', 'Markt 1,\nVlaanderen'],
  ['PK', null, '9000, BE'],
  ['K', null, 'BE'],
  ['', null, ''],
])('%s with area %p', (letters, name, text) => {
  expect(getFullAddressText(of(letters), { name })).toBe(text)
})

test('no country chosen reads as no country; no address has no text', () => {
  expect(getFullAddressText(of('SK', 'ZZ'))).toBe('Markt 1')
  expect([getFullAddressText(null), getAddressText(of('PK')), getAddressText(address)]).toEqual([
    null,
    null,
    'Markt 1, Gent',
  ])
  // With a country alone both hold: there is no place to find, yet something was filled in.
  expect([isEmpty(of('K')), addressNotEmpty(of('K')), addressNotEmpty(null)]).toEqual([true, true, false])
  expect([addressTitleBasedOnType('DELIVERY'), addressTitleBasedOnType('')]).toEqual([
    'Delivery address',
    'Primary address',
  ])
})

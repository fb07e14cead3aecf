/*
 * Checks the choice of an address by type, the addressee given to each, and the text added for
 * showing it.
 */
import type { AddressEntry } from '@/records/types/common'
import {
  getDeliveryAddress,
  getPrimaryAddress,
  mapAddresses,
  mapAddressesToArray,
  newAddressObject,
} from './linkedAddresses'

/**
 * A country alone doesn't say where, so this one counts as empty.
 */
const empty: AddressEntry = { type: 'primary', address: { line_1: '', country: 'BE' } }
const home: AddressEntry = { type: 'primary', address: { city: 'Gent', addressee: 'Els' } }
const shop: AddressEntry = { type: 'delivery', address: { city: 'Brugge' } }

test('an address of a type is the first that says where', () => {
  // `empty` comes first and is primary too, but it is passed over for `home`.
  expect(getPrimaryAddress([empty, shop, home])).toBe(home)
  expect([getDeliveryAddress([home]), getDeliveryAddress(null)]).toEqual([undefined, undefined])
})

test('addresses other than the primary one are for somebody', () => {
  // The cast lets a capitalised type in, which must come out in lower case.
  const addresses = [{ ...home, type: 'Primary' as 'primary' }, shop]
  // The primary address loses 'Els'; the shop names nobody and gets its owner, 'Jan Maes'.
  expect(mapAddressesToArray({ first_name: 'Jan', last_name: 'Maes', addresses }, 'contact')).toEqual([
    { type: 'primary', address: { city: 'Gent' } },
    { type: 'delivery', address: { city: 'Brugge', addressee: 'Jan Maes' } },
  ])
  expect(newAddressObject('primary', { line_1: '', city: 'Gent', country: null })).toEqual({
    type: 'primary',
    address: { city: 'Gent' },
  })
})

test('an address with its text names the country', () => {
  // The country is found by its lower-case code, and the empty postal code leaves no space before
  // 'Gent'.
  const address = { line_1: 'Markt 1', postal_code: '', city: 'Gent', country: 'be' }
  expect(
    mapAddresses([
      { type: 'primary', address },
      { ...home, address: {} },
    ]),
  ).toEqual([
    { type: 'primary', address, fullAddress: 'Markt 1\nGent\nBelgium' },
    { type: 'primary', address: {}, fullAddress: null },
  ])
  expect(mapAddresses([])).toBeUndefined()
})

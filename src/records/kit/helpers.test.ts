/*
 * Checks how addresses become text and service input, and which customer is picked for a record.
 */
import { formatAddressValues, mapAddressesToStrings, mapImmutableAddresses } from './addresses'
import { getRelatedCustomer } from './relatedCustomer'

const place = { line_1: 'Kerkstraat 1', postal_code: '9000', city: 'Gent', country: 'BE' }

test('addresses as they are read and written', () => {
  const area = { type: 'area_level_two', id: 'a1' } as const
  const address = { ...place, addressee: 'Ann', area_level_two: area }
  expect(mapImmutableAddresses([{ type: 'primary', address }])[0]?.fullAddress).toBe('Kerkstraat 1\n9000 Gent, BE')
  expect(mapAddressesToStrings([{ type: 'primary', address: place }])).toEqual(['Kerkstraat 1, 9000, Gent, BE'])
  // The addressee is dropped from the primary address and kept for delivery, while the area
  // shrinks to its id in both.
  expect(
    formatAddressValues([
      { type: 'primary', address },
      { type: 'delivery', address },
    ]),
  ).toEqual([
    { type: 'primary', address: { ...place, area_level_two_id: 'a1' } },
    { type: 'delivery', address: { ...place, addressee: 'Ann', area_level_two_id: 'a1' } },
  ])
})

const project = { type: 'project', id: 'p' }
const company = { type: 'company', id: 'c' }
const contact = { type: 'contact', id: 'd' }
// A filled relates_to settles the matter: with only a project in it the answer is undefined,
// although the subject is a contact. The subject counts only when the list is empty or missing.
test.each([
  [{ relates_to: [project, company], subject: contact }, company],
  [{ relates_to: [project], subject: contact }, undefined],
  [{ relates_to: [], subject: company }, company],
  [{ subject: { type: 'todo', id: 't' } }, undefined],
])('the customer of %j', (record, customer) => {
  expect(getRelatedCustomer(record)).toEqual(customer)
})

/*
 * Checks with one example how the values of a company form become the body for the service: empty
 * fields turn into null or an empty string, and single fields join the lists.
 */
import { mapCompanyValues } from './helpers'

test('the values of the form as the service takes them', () => {
  const address = { city: 'Gent', floor: 3 }
  // The mobile number stands both in the list and in a field of its own. The mapping takes no
  // mobile field, so the list's entry goes out once.
  const body = mapCompanyValues({
    name: 'The Mill',
    website: '',
    remarks: null,
    telephones: [{ type: 'mobile', number: '1' }],
    addresses: [{ type: 'primary', address: { ...address, area_level_two: { type: 'area_level_two', id: 'east' } } }],
    mobile: '1',
    fax: '2',
    invoicing_email: 'bills@mill.test',
    responsible_user: { id: 'lotte' },
  })
  expect(body).toEqual({
    name: 'The Mill',
    national_identification_number: null,
    website: null,
    iban: null,
    bic: null,
    vat_number: null,
    remarks: '',
    tags: [],
    addresses: [{ type: 'primary', address: { ...address, area_level_two_id: 'east' } }],
    telephones: [
      { type: 'mobile', number: '1' },
      { type: 'fax', number: '2' },
    ],
    emails: [{ type: 'invoicing', email: 'bills@mill.test' }],
    responsible_user_id: 'lotte',
  })
})

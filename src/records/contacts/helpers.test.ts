/*
 * Checks how the values of a contact form become a request body, that entries the form doesn't
 * show survive, and which name and identification country come out.
 */
import { concatenateContactName, mapContact, shouldShowNationalIdentificationNumber } from './helpers'

test('the values of the form as the service takes them', () => {
  // Months of a Date count from 0, so 4 is May. The empty mobile gives no telephone.
  const body = mapContact({
    first_name: '',
    last_name: 'Lee',
    gender: 'unknown',
    birthdate: new Date(1980, 4, 1),
    phone: '1',
    mobile: '',
    customFields: { 'id f1': { id: 'f1', value: 'x' } },
  })
  expect(body).toMatchObject({
    first_name: null,
    last_name: 'Lee',
    gender: null,
    birthdate: '1980-05-01',
    telephones: [{ type: 'phone', number: '1' }],
    emails: [],
    tags: [],
    custom_fields: [{ id: 'f1', value: 'x' }],
  })
  // toMatchObject checks only the keys it is given, so the missing language needs a line of its
  // own: undefined, not null.
  expect(body.language).toBeUndefined()
})

test('telephones and e-mails that the form does not show are sent back', () => {
  const telephones = ['1', '2'].map((number) => ({ type: 'phone', number }) as const)
  const emails = [{ type: 'invoicing', email: 'bills@lee.test' }] as const
  // The typed '3' replaces '2', the last stored phone, and '1' goes back unchanged.
  expect(mapContact({ last_name: 'Lee', telephones, emails, phone: '3', primary_email: 'ann@lee.test' })).toMatchObject(
    {
      telephones: [{ number: '1' }, { number: '3' }],
      emails: [...emails, { type: 'primary', email: 'ann@lee.test' }],
    },
  )
})

test('names and identification numbers', () => {
  expect(concatenateContactName({ last_name: 'Lee' })).toBe('Lee')
  expect(concatenateContactName({ first_name: 'Ann', last_name: 'Lee' })).toBe('Ann Lee')
  expect(concatenateContactName({ first_name: '' })).toBeUndefined()

  const at = (type: 'primary' | 'delivery', country: string) => ({ type, address: { country } })
  // BE isn't among the countries, so the second address decides. IT is, but a delivery address
  // doesn't count.
  expect(shouldShowNationalIdentificationNumber([at('primary', 'BE'), at('primary', 'ES')])).toBe('ES')
  expect(shouldShowNationalIdentificationNumber([at('delivery', 'IT')])).toBe(false)
})

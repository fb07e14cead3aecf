/*
 * Tests how two sides of a card become one, how a card changes an existing contact, and how the
 * form orders and marks its fields. Small builders fill in whatever a case doesn't mention, so
 * each test shows only the values that matter to it.
 */
import { mergeSides, toCardValues, toMergedContact, toVerifiedContact } from './card'
import type { CardSide, CardValues, MergeTarget, ScannedContact } from './types'
import { allFieldsAreVerified, markOf, orderFormFields } from './verification'

const side = (contact: Partial<ScannedContact>, others?: Partial<CardSide>): CardSide => ({
  contact: { telephones: [], ...contact },
  companyName: null,
  jobPosition: null,
  suspiciousFields: null,
  ...others,
})
/**
 * Starts from an empty side, so every field of the form is present before the given ones are laid
 * over it.
 */
const valuesOf = (values: Partial<CardValues>) => ({ ...toCardValues(side({})), ...values })
const phone = (number: string) => ({ type: 'phone', number }) as const
const mobile = (number: string) => ({ type: 'mobile', number }) as const
const fax = (number: string) => ({ type: 'fax', number }) as const
const primary = (email: string) => ({ type: 'primary', email }) as const

test('the back side only fills what the front left open', () => {
  const card = mergeSides(
    side(
      { last_name: 'Abel', telephones: [phone('1')], emails: [primary('front@a.be')] },
      { companyName: 'Mill', suspiciousFields: { phone: false } },
    ),
    side(
      { first_name: 'Ann', last_name: 'Able', telephones: [mobile('2'), phone('3')], emails: [primary('back@a.be')] },
      { companyName: 'Mile', jobPosition: 'Buyer', suspiciousFields: { phone: true, fax: true } },
    ),
  )
  // The front's "Abel", "Mill" and phone 1 stay. The back adds the first name, the position and
  // mobile 2, while its phone 3 is dropped because the front had a phone.
  expect(toCardValues(card)).toEqual({
    ...{ first_name: 'Ann', last_name: 'Abel', companyName: 'Mill', jobPosition: 'Buyer' },
    ...{ email: 'front@a.be', phone: '1', mobile: '2', fax: '', website: '' },
  })
  // A false from the front is an answer too, and isn't overruled by the back's true.
  expect(card.suspiciousFields).toEqual({ phone: false, fax: true })
})

describe('a card that updates a contact', () => {
  const invoicing = { type: 'invoicing', email: 'pay@a.be' } as const
  const ann: MergeTarget = {
    id: 'ann',
    telephones: [phone('09 1'), phone('09 2'), fax('9')],
    emails: [invoicing, primary('old@a.be')],
  }
  // The last column lists only what changes; the rest of ann must come back as it was. Phone 5
  // takes the place of "09 2" and the new mobile goes to the end, while "09/1" matches "09 1"
  // despite the different separator.
  test.each<[string, Partial<CardValues>, object]>([
    ['clears nothing', { website: ' ' }, {}],
    [
      'replaces one number of a type',
      { phone: '5', mobile: '6' },
      { telephones: [phone('09 1'), phone('5'), fax('9'), mobile('6')] },
    ],
    ['loses no number to one that is known already', { phone: '09/1' }, {}],
    ['replaces the own address only', { email: 'new@a.be' }, { emails: [invoicing, primary('new@a.be')] }],
  ])('%s', (_, values, changes) =>
    expect(toMergedContact(ann, toVerifiedContact(valuesOf(values)))).toEqual({ ...ann, ...changes }),
  )
})

// An empty first name still comes before the mobile number that was read; the other empty fields
// follow in their fixed order.
test('the names lead the form, and then what was read', () =>
  expect(orderFormFields(valuesOf({ last_name: 'Abel', mobile: '1' })).join(' ')).toBe(
    'first_name last_name mobile companyName jobPosition email phone fax website',
  ))

// A visit settles a doubt about a valid number, but not an invalid one. The empty field gets no
// mark, yet unvisited it keeps the form from being verified.
test.each([
  ['+32 470 12 34 56', false, 'doubtful', false],
  ['+32 470 12 34 56', true, 'seen', true],
  ['', false, undefined, false],
  ['no number', true, 'wrong', false],
])('a doubtful mobile number "%s", seen: %s', (number, isSeen, mark, isVerified) => {
  const form = { values: valuesOf({ last_name: 'Abel', mobile: number }), touched: { mobile: isSeen } }
  expect(markOf('mobile', form, { mobile: true })).toBe(mark)
  expect(markOf('last_name', form, { mobile: true })).toBeUndefined()
  expect(allFieldsAreVerified(form, { mobile: true })).toBe(isVerified)
})

/*
 * Tests the number, price and count fields inside a real form, from the keys typed to the values
 * that "Save" hands over. `open` draws the three fields and returns the spy that receives those
 * values; `retype` enters text one key at a time. The cases turn on texts such as "2.000", which
 * may mean two or two thousand.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { showError } from '@/core/toasts/showError'
import type { Money } from '@/records/types/common'
import { formOf } from '../formOf'
import { FormScreen } from '../FormScreen'
import { press, renderForm, type } from '../kit/testForm'
import { NumberField } from './NumberField'
import { PriceField } from './PriceField'
import { Stepper } from './Stepper'

// Jest lifts this above the imports, so the fields get the mock too.
jest.mock('@/core/toasts/showError', () => ({ showError: jest.fn() }))

interface Values {
  number?: string | number | null
  price?: Money | null
  count?: number
}

const { Field } = formOf<Values>()
const REFUSAL = /^Leave out the thousands separator/

/**
 * Passes on the values alone, so that the calls can be compared whole.
 */
function open(initialValues: Values = {}) {
  const onSubmit = jest.fn()
  renderForm(
    <FormScreen title="Numbers" initialValues={initialValues} status={[]} onSubmit={(values) => onSubmit(values)}>
      <Field name="number" as={NumberField} label="Number" />
      <Field name="price" as={PriceField} label="Price" />
      <Field name="count" as={Stepper} />
    </FormScreen>,
  )
  return onSubmit
}

const textIn = (label: string) => screen.getByLabelText(label).props.value as string

/**
 * Adds each key to what the field shows by then, as a keyboard does: after "12," it may show
 * "12.", and the next key makes "12.5".
 */
function retype(label: string, keys: string) {
  type(label, '')
  for (const key of keys) type(label, textIn(label) + key)
}

describe.each([
  ['Number', { number: '1234567.5' }],
  ['Price', { price: { amount: 1234567.5, currency: 'EUR' } }],
])('%s', (label, saved) => {
  test.each(['2.000', '12,500', '1.000.000', '1,234,56'])('refuses "%s" until it is put right', (keys) => {
    const onSubmit = open()
    retype(label, keys)
    press('Save')
    screen.getByText(REFUSAL)
    expect(onSubmit).not.toHaveBeenCalled()
    retype(label, '1.234.567,5')
    expect(screen.queryByText(REFUSAL)).toBeNull()
    press('Save')
    expect(onSubmit).toHaveBeenCalledWith(saved)
  })
})

// `useNumberTyping` remembers the value that the typing began with, and doesn't call it ambiguous
// when it returns.
test('three decimals that were there before stay, also after a key that is taken back', () => {
  const price = { amount: 1.659, currency: 'EUR' }
  const onSubmit = open({ number: '33.333', price })
  type('Price', '1.65')
  type('Price', '1.659')
  press('Save')
  expect(onSubmit).toHaveBeenCalledWith({ number: '33.333', price })
})

// The added 0 makes "1.6590", whose four decimals can't be a group of thousands.
test('three decimals are saved in the way that the refusal tells', () => {
  const onSubmit = open()
  retype('Price', '1,659')
  press('Save')
  screen.getByText(/Three decimals\? Add a 0/)
  type('Price', `${textIn('Price')}0`)
  press('Save')
  expect(onSubmit).toHaveBeenCalledWith({ price: { amount: 1.659, currency: 'EUR' } })
})

// As "1e-7" the text would fail `isValid`, which takes no "e".
test('a tiny number shows its digits, and can be changed', () => {
  const onSubmit = open({ number: 1e-7 })
  type('Number', `${textIn('Number')}5`)
  press('Save')
  expect(onSubmit).toHaveBeenCalledWith({ number: '0.00000015' })
})

// The count falls back to the 3 from before the focus, not to the 1 saved in between.
test('a count with a thousands mark is told of, and stays what it was', () => {
  const onSubmit = open({ count: 3 })
  const input = screen.getByLabelText('Quantity')
  fireEvent(input, 'focus')
  retype('Quantity', '1.00')
  press('Save')
  type('Quantity', '1.000')
  press('Save')
  expect(onSubmit.mock.calls).toEqual([[{ count: 1 }], [{ count: 3 }]])
  expect(showError).toHaveBeenCalledTimes(1)
  expect(textIn('Quantity')).toBe('1.000')
  fireEvent(input, 'blur')
  expect(textIn('Quantity')).toBe('3')
})

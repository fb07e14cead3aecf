/*
 * Renders the bar with various contact details and checks which buttons appear and what a press
 * passes on. The store, `contactPerson` and the bottom sheet are mocked, so no dialog opens and
 * the recorded calls are the result.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { ContactType } from '@/ui/contactActions/contactPerson'
import { ContactBar } from './ContactBar'

/**
 * The name has to start with "mock": Jest moves `jest.mock` above the imports and lets its factory
 * use only such outside variables.
 */
const mockDispatch = jest.fn()
jest.mock('@/core/store', () => ({ dispatch: (action: unknown) => mockDispatch(action) }))

const mockContactPerson = jest.fn()
// The mock replaces the whole module, so the numbers of `ContactType` are repeated here and must
// stay equal to the real ones.
jest.mock('@/ui/contactActions/contactPerson', () => ({
  ContactType: { Call: 1, Text: 2, Mail: 3, Location: 4 },
  contactPerson: (...call: unknown[]) => mockContactPerson(...call),
}))
// Children exist only while the sheet is open, so finding a choice in it also proves that it was
// opened.
jest.mock('@/ui/sheet/BottomSheet', () => ({
  BottomSheet: ({ isOpen, children }: { isOpen: boolean; children: unknown }) => (isOpen ? children : null),
}))

const customer = { id: '7', type: 'contact' } as const
const home = { fullAddress: 'Kerkstraat 1, Gent', type: 'primary' }
const shop = { fullAddress: 'Markt 2, Brugge', type: 'delivery' }
const names = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel)
/**
 * Looks for visible words only; a label for screen readers doesn't count.
 */
const texts = () => ['Call', 'Text', 'Mail', 'Navigate'].filter((text) => screen.queryByText(text))

beforeEach(() => jest.clearAllMocks())

// The last two columns are the labels of the buttons and the words that can be seen. A word is
// expected only beside a single button: a mobile number alone already gives two, Call and Text,
// and so no words.
test.each([
  ['nothing', { phone: '', mobile: null, email: undefined, addresses: [] }, [], []],
  ['an address without words', { addresses: [{ fullAddress: '', type: 'primary' }] }, [], []],
  ['a phone', { phone: '1' }, ['Call'], ['Call']],
  ['a mobile', { mobile: '2' }, ['Call', 'Text'], []],
  ['an e-mail', { email: 'a@b.be' }, ['Mail'], ['Mail']],
  ['a phone and an address', { phone: '1', addresses: [home] }, ['Call', 'Navigate'], []],
])('with %s', (_what, record, buttons, titles) => {
  render(<ContactBar {...record} />)
  expect([names(), texts()]).toEqual([buttons, titles])
})

// Both numbers go along in one call, phone first. The mocked `contactPerson` never cancels by
// itself, so the test calls `onCancel` by hand and expects the customer to be replaced by null.
test('a call is for the customer, unless the user does not call after all', () => {
  render(<ContactBar phone="1" mobile="2" type="CONTACT" customer={customer} />)
  fireEvent.press(screen.getByLabelText('Call'))
  const [numbers, type, { onCancel }] = mockContactPerson.mock.calls[0]
  expect([numbers, type]).toEqual([['1', '2'], ContactType.Call])
  expect(mockDispatch.mock.calls).toEqual([
    [expect.objectContaining({ payload: customer })],
    [expect.objectContaining({ payload: { event: 'contact.startedCalling', source: 'contactHeader' } })],
  ])
  onCancel()
  expect(mockDispatch).toHaveBeenLastCalledWith(expect.objectContaining({ payload: null }))
})

test('one address opens the maps at once, of two the user chooses one', () => {
  render(<ContactBar addresses={[home]} />)
  fireEvent.press(screen.getByLabelText('Navigate'))
  expect(mockContactPerson).toHaveBeenLastCalledWith(home.fullAddress, ContactType.Location)

  // With two addresses the press must not reach `contactPerson` yet, so the count stays at 1 until
  // an address is chosen in the sheet.
  screen.rerender(<ContactBar addresses={[home, shop]} />)
  fireEvent.press(screen.getByLabelText('Navigate'))
  expect(mockContactPerson).toHaveBeenCalledTimes(1)
  fireEvent.press(screen.getByLabelText(`Navigate: ${shop.fullAddress}`))
  expect(mockContactPerson).toHaveBeenLastCalledWith(shop.fullAddress, ContactType.Location)
})

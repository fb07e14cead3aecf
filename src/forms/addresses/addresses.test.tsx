/*
 * Runs the address forms against a real store, with the dialogs replaced and navigation watched. A
 * test presses a row, takes the options or the route's parameters from the last recorded call, and
 * calls their callbacks as the user's choice would. The results are read from the screen or from
 * `update`, which stands in for the caller.
 */
import { act, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { actionCreators as flags } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { showActionSheet, showAlert } from '@/platform/dialogs'
import { makeCompany } from '@/records/kit/testStore'
import type { Address, AddressEntry } from '@/records/types/common'
import { press, renderForm, type } from '../kit/testForm'
import { withSavedAddress } from './editing'
import { LinkAddressesModal } from './LinkAddressesModal'
import { LinkedAddresses } from './LinkedAddresses'
import { LocationPicker } from './LocationPicker'

// Jest hoists this above the imports, so the components get the fakes too.
jest.mock('@/platform/dialogs', () => ({ showActionSheet: jest.fn(), showAlert: jest.fn() }))

/**
 * Only watches: without a mock implementation the real `open` still runs.
 */
const navigate = jest.spyOn(navigationService, 'open')
const update = jest.fn()
const address = { line_1: 'Dok 7', postal_code: '9000', city: 'Gent', country: 'BE' }
const primary: AddressEntry = { type: 'primary', address }
const delivery: AddressEntry = { type: 'delivery', address }

/**
 * Has to be read anew after each press, as each sheet brings its own options and callbacks.
 */
const offeredTypes = () => jest.mocked(showActionSheet).mock.lastCall?.[0].options ?? []

// Forgets the recorded calls but leaves the spy in place. Without it `lastCall` could come from an
// earlier test.
beforeEach(() => jest.clearAllMocks())

test('a new address takes the first free type, and keeps its addressee as a primary one', () => {
  renderForm(<LinkAddressesModal linkedAddresses={[delivery, null]} onUpdateAddress={update} />)
  // Delivery is taken, so the address starts as primary, and a primary one shows no addressee.
  expect(screen.queryByLabelText('Address name')).toBeNull()
  press(/Address type/)
  // Two are left out: delivery, which is taken, and primary, which is the current type.
  expect(offeredTypes().map(({ text }) => text)).toEqual(['Invoicing address', 'Visiting address'])
  act(() => offeredTypes()[0]?.onPress?.())
  type('Address name', 'Gate 2')
  press(/Address type/)
  // The address is an invoicing one by now, so primary is back among the options, and first.
  act(() => offeredTypes()[0]?.onPress?.())
  press('Save')
  // Parts left alone are saved as empty strings, while the country came with the starting values.
  // The full text skips what is empty.
  const saved = { addressee: 'Gate 2', line_1: '', postal_code: '', city: '', country: 'BE', area_level_two: '' }
  expect(update).toHaveBeenCalledWith([delivery, { type: 'primary', address: saved, fullAddress: 'Gate 2\nBE' }])
})

test("the province is offered by the switch of the record's kind, and goes with its country", () => {
  const edited = { ...primary, address: { ...address, area_level_two: { type: 'area_level_two', id: 'a' } } } as const
  const store = renderForm(
    <LinkAddressesModal address={edited} linkedAddresses={[edited]} forType="contact" onUpdateAddress={update} />,
  )
  // `void` keeps `act` from receiving the result of the dispatch.
  const switchOn = (key: string) =>
    act(() => void store.dispatch(flags.fetchFeatureFlagsSuccess({ [key]: { value: true } })))
  // The form is for a contact, so the company's switch must not bring up the row.
  switchOn(FEATURE_FLAG_KEYS.COMPANY_AREA_LEVEL_TWO)
  expect(screen.queryByText('Province')).toBeNull()
  switchOn(FEATURE_FLAG_KEYS.CONTACT_AREA_LEVEL_TWO)
  expect(screen.getByText('Province')).toBeTruthy()

  press(/Belgium/)
  const route = navigate.mock.lastCall?.[0]
  // The check narrows the type of `params`. Were another route open, no country would be picked
  // and the next expectation would fail.
  if (route?.routeName === ROUTES.MODALS_COUNTRIES_SELECT) act(() => route.params.onSelectCountry(['DE', 'Germany']))
  expect(screen.queryByText('Province')).toBeNull()
  press('Save')
  // Picking the country set the province to null, which is saved as an empty string.
  expect(update.mock.lastCall).toMatchObject([[{ address: { country: 'DE', area_level_two: '' } }]])
})

test('saving replaces only the address that was edited, and carries over what has no row', () => {
  // `floor` has no field in the form, and `edited` shares its type with `delivery`, so the type
  // alone can't tell them apart.
  const edited = { ...delivery, address: { ...address, floor: '3', country: null } }
  const [first, second, saved] = withSavedAddress([delivery, edited, primary], edited, edited)
  // The others keep their order and the saved address moves to the end.
  expect([first, second]).toEqual([delivery, primary])
  expect(saved?.address).toMatchObject({ floor: '3', country: 'ZZ' })
  // The entry to replace is an equal but separate object here, and has no type; it is found all
  // the same, and the undefined one is dropped.
  expect(withSavedAddress([{ address }, undefined], { address }, primary)).toHaveLength(1)
})

test('deleting asks first, and takes only that address', () => {
  renderForm(<LinkedAddresses value={[primary, null, delivery]} onChange={update} />)
  press('Remove: Delivery address')
  const alert = jest.mocked(showAlert).mock.lastCall?.[0]
  expect(alert?.title).toBe('Delete delivery address')
  expect(update).not.toHaveBeenCalled()
  // The second button is "Delete"; up to here nothing has been changed.
  alert?.buttons?.[1]?.onPress?.()
  expect(update).toHaveBeenCalledWith([primary])
})

test("a location goes from a company's address to a typed one, and only when that is saved", () => {
  // Gives the picker a caller that hands each new value back, without which its text would never
  // change.
  function Held() {
    const [value, onChange] = useState<Address | null>(null)
    return <LocationPicker {...{ value, onChange }} selectedCustomer={null} />
  }
  // Options 0 and 2 are the company and the typed address. The result is the last route opened so
  // far, or undefined if there is none.
  const choose = (kind: number) => {
    press(/Location type/i)
    act(() => offeredTypes()[kind]?.onPress?.())
    return navigate.mock.lastCall?.[0]
  }
  renderForm(<Held />)
  // With no customer the location is a typed one already, so choosing that again opens nothing.
  expect(choose(2)).toBeUndefined()

  const picker = choose(0)
  expect(picker?.params).toMatchObject({ customerType: 'company' })
  // Its address is found in the first entry of `addresses`.
  const company = { ...makeCompany('1', { addresses: [delivery] }), type: 'company' } as const
  if (picker?.routeName === ROUTES.MODALS_CUSTOMERS_SELECT) act(() => picker.params.onSelectCustomer(company))
  expect(screen.getByText('Dok 7, 9000 Gent, BE')).toBeTruthy()

  const editor = choose(2)
  // The typed address starts empty, not from the company's, which stays on screen until the editor
  // saves.
  expect(editor?.params).toMatchObject({ address: null, hideAddressType: true })
  expect(screen.getByText('Company 1')).toBeTruthy()
  if (editor?.routeName === ROUTES.MODALS_ADDRESS_SELECT)
    act(() => editor.params.onUpdateAddress([{ type: 'primary', address: { city: 'Luik' } }]))
  expect(screen.queryByText('Company 1')).toBeNull()
  expect(screen.getByText(/Luik/)).toBeTruthy()
})

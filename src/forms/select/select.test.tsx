/*
 * Presses the select rows of a form and checks what reaches onChange, onBlur and the navigation
 * service. No picker is needed: the customer test takes the callback out of the recorded route and
 * calls it as a picker would.
 */
import { act, screen } from '@testing-library/react-native'
import type { FunctionComponent } from 'react'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { makeCompany, makeContact } from '@/records/kit/testStore'
import type { CustomerReference } from '@/records/types/common'
import { press, renderForm } from '../kit/testForm'
import { LinkedTags } from './LinkedTags'
import { SelectCustomerField } from './SelectCustomerField'
import type { SelectProps } from './SelectRow'
import { SelectUserField } from './SelectUserField'

/**
 * One spy serves all the tests and still calls the real open. The removal tests expect no call in
 * it at all, while the customer test reads only the last one.
 */
const navigate = jest.spyOn(navigationService, 'open')

test.each<[string, FunctionComponent<SelectProps<CustomerReference, unknown>>]>([
  ['customer', SelectCustomerField],
  ['colleague', SelectUserField],
])('a %s who no longer exists can be removed, which only empties the field', (_name, Field) => {
  const [onChange, onBlur] = [jest.fn(), jest.fn()]
  renderForm(<Field label="Chosen" value={{ type: 'contact', id: 'gone' }} clearable {...{ onChange, onBlur }} />)
  press('Remove: Chosen')
  // Each mock holds a list of calls, and each call a list of arguments: [[null]] is one call with
  // null. The two empty lists show that the cross neither leaves the field nor sets off the press
  // of the row around it.
  expect([onChange.mock.calls, onBlur.mock.calls, navigate.mock.calls]).toEqual([[[null]], [], []])
})

test('a customer is found by type and id, and a pick leaves the field', () => {
  const [onChange, onBlur] = [jest.fn(), jest.fn()]
  const store = renderForm(
    <SelectCustomerField label="Customer" value={{ type: 'contact', id: '1' }} clearable {...{ onChange, onBlur }} />,
  )
  // This company has the same id as the chosen contact, so a lookup by id alone would show it.
  act(() => void store.dispatch(companies.fetchCompany.success(makeCompany('1'))))
  expect(screen.queryByText('Company 1')).toBeNull()

  // The contact arrives after the first render, so the row has to follow the store to show the
  // name.
  act(() => void store.dispatch(contacts.fetchContact.success(makeContact('1', { last_name: 'Maes' }))))
  press(/Maes/)
  const route = navigate.mock.lastCall?.[0]
  expect(route?.params).toMatchObject({ clearable: true, selectedCustomer: { type: 'contact', id: '1', name: 'Maes' } })
  const picked = { ...makeCompany('2'), type: 'company' } as const
  // The comparison narrows the route's type, so that onSelectCustomer is known on its params. With
  // another route the pick is skipped, and the expectations below fail.
  if (route?.routeName === ROUTES.MODALS_CUSTOMERS_SELECT) route.params.onSelectCustomer(picked)
  expect(onChange).toHaveBeenLastCalledWith(picked)
  expect(onBlur).toHaveBeenCalledTimes(1)
})

test('a tag is taken off by its cross', () => {
  const onChange = jest.fn()
  renderForm(<LinkedTags value={['fair', 'lead']} onChange={onChange} />)
  press('Remove lead')
  expect(onChange).toHaveBeenCalledWith(['fair'])
})

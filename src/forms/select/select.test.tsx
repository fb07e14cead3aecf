import { act, screen } from '@testing-library/react-native'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { makeCompany, makeContact } from '@/records/kit/testStore'
import { press, renderForm } from '../kit/testForm'
import { LinkedTags } from './LinkedTags'
import { SelectCustomerField } from './SelectCustomerField'

const navigate = jest.spyOn(navigationService, 'open')

test('a customer is found by type and id; a pick leaves the field, the remove button only empties it', () => {
  const [onChange, onBlur] = [jest.fn(), jest.fn()]
  const store = renderForm(
    <SelectCustomerField label="Customer" value={{ type: 'contact', id: '1' }} clearable {...{ onChange, onBlur }} />,
  )
  act(() => void store.dispatch(companies.fetchCompany.success(makeCompany('1'))))
  expect(screen.queryByText('Company 1')).toBeNull()
  act(() => void store.dispatch(contacts.fetchContact.success(makeContact('1', { last_name: 'Maes' }))))

  press('Remove: Customer')
  expect([onChange.mock.calls, onBlur.mock.calls, navigate.mock.calls]).toEqual([[[null]], [], []])

  press(/Maes/)
  const route = navigate.mock.lastCall?.[0]
  expect(route?.params).toMatchObject({ clearable: true, selectedCustomer: { type: 'contact', id: '1', name: 'Maes' } })
  const picked = { ...makeCompany('2'), type: 'company' } as const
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

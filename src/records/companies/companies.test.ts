/*
 * Runs the company reducers and selectors in a real record store, without flows or a service. The
 * tests cover the separate loading and saving states, the form in which screens get a company and
 * its links, and what a logout does to saves under way.
 */
import { resetState } from '@/core/session/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import {
  linkedCompaniesSelectorFactory,
  mappedCompanyByIdSelectorFactory,
  selectErrors,
  selectHasReachedFinalPage,
  selectIsLoading,
  selectIsSaving,
} from '@/records/companies/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { selectIsLoading as selectIsSavingContact } from '@/records/contacts/selectors'
import { actionCreators as deals } from '@/records/deals/actions'
import { selectIsLoading as selectIsSavingDeal } from '@/records/deals/selectors'
import { createRecordStore, makeCompany } from '@/records/kit/testStore'

test('saving and loading go their own ways, and only an own list ends the loading', () => {
  const { dispatch, getState } = createRecordStore()
  dispatch(companies.updateCompany.request({ company: { id: '1' }, before: {} }))
  // Success without a request as its second argument: these companies came along with something
  // else. They fill the store, but the list is still loading.
  dispatch(companies.fetchCompanies.success(new Map([['1', makeCompany('1')]])))
  expect([selectIsLoading(getState()), selectIsSaving(getState())]).toEqual([true, true])

  // The empty query marks this as the list's own answer, so loading ends while the save goes on.
  // One company is also taken as the final page.
  dispatch(companies.fetchCompanies.success([makeCompany('1')], {}))
  expect([selectIsLoading(getState()), selectIsSaving(getState())]).toEqual([false, true])
  expect(selectHasReachedFinalPage(getState())).toBe(true)

  dispatch(companies.updateCompany.failure('Refused'))
  expect(selectIsSaving(getState())).toBe(false)
  expect(selectErrors(getState())).toBe('Refused')
})

test('the company that screens show, and the links to it', () => {
  const { dispatch, getState } = createRecordStore()
  const selectCompany = mappedCompanyByIdSelectorFactory('1')
  // An unknown company gives an empty object, not undefined.
  expect(selectCompany(getState())).toEqual({})
  const telephones = ['1', '2'].map((number) => ({ type: 'phone', number }) as const)
  const emails = [{ type: 'invoicing', email: 'bills@brevano.test' }] as const
  dispatch(companies.fetchCompany.success(makeCompany('1', { name: 'Peeters', telephones, emails })))
  // Of the two phone numbers the last one, 2, is shown. Addresses were not given and come out as
  // an empty list.
  expect(selectCompany(getState())).toMatchObject({ phone: '2', invoicing_email: 'bills@brevano.test', addresses: [] })
  // The form sends back what it does not show.
  expect(selectCompany(getState())).toMatchObject({ telephones, emails })

  const links = ['1', '2'].map((id) => ({ company: { type: 'company', id }, position: 'Sales' }) as const)
  // Company 2 isn't in the store, yet its link is kept with the id and position that the link
  // itself carries.
  expect(linkedCompaniesSelectorFactory(links)(getState())).toMatchObject([
    { id: '1', name: 'Peeters', position: 'Sales' },
    { id: '2', position: 'Sales' },
  ])
})

test('after a logout in the middle of a save no form is saving', () => {
  const { dispatch, getState } = createRecordStore()
  dispatch(companies.addCompany.request({ company: { name: 'Peeters' } }))
  dispatch(contacts.addContact.request({ contact: { last_name: 'Lee' } }))
  dispatch(deals.addDeal.request({ deal: { title: 'Roof' } }))
  const isSaving = () => [selectIsSaving, selectIsSavingContact, selectIsSavingDeal].map((select) => select(getState()))
  expect(isSaving()).toEqual([true, true, true])
  // No success or failure follows these requests, so the reset alone has to end all three saves.
  dispatch(resetState())
  expect(isSaving()).toEqual([false, false, false])
})

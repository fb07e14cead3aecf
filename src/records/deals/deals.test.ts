/*
 * Checks how deals merge in the store, and how the detail selector joins a deal with its customer
 * and phase. Each test dispatches success actions straight to a fresh store, so no request runs,
 * and reads the outcome through the selectors. The order of the dispatches matters, as each one
 * builds on what the earlier ones stored.
 */
import { actionCreators as phases } from '@/features/deals/phases/actions'
import { dealPhasesReducer } from '@/features/deals/phases/slice'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { actionCreators as deals, fetchAllDeals } from '@/records/deals/actions'
import { dealByIdSelectorFactory, dealDetailSelectorFactory } from '@/records/deals/selectors'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'
import type { Deal } from '@/records/types/deals'

const deal: Deal = {
  id: 'd',
  title: 'Roof',
  status: 'open',
  lead: { customer: { type: 'contact', id: 'ann' } },
  current_phase: { type: 'dealPhase', id: 'p2' },
  phase_history: [{ phase: { type: 'dealPhase', id: 'p1' }, started_at: '2020-05-01T10:00:00+00:00' }],
  quotations: [],
  estimated_closing_date: '2020-05-01',
}

test('a deal that comes again in a list keeps what the list lacks, and holds its history once', () => {
  const { dispatch, getState } = createRecordStore({ dealPhases: dealPhasesReducer })
  dispatch(deals.fetchDeal.success({ ...deal, reference: 'R1' }))
  // Both lists lack the reference and repeat the one history entry, so a merge that joined arrays
  // would end with three entries.
  dispatch(fetchAllDeals.success([{ ...deal, title: 'New roof' }]))
  dispatch(deals.fetchDeals.success([{ ...deal, title: 'New roof' }]))
  const stored = dealByIdSelectorFactory('d')(getState())
  expect(stored).toMatchObject({ title: 'New roof', reference: 'R1' })
  expect(stored?.phase_history).toHaveLength(1)
})

test('the detail names the customer and the phase, and closes on its day in every time zone', () => {
  const { dispatch, getState } = createRecordStore({ dealPhases: dealPhasesReducer })
  // One selector serves the whole test, so each change of the store must get past its memoised
  // result.
  const selectDetail = dealDetailSelectorFactory('d')
  expect(selectDetail(getState())).toEqual({})
  dispatch(deals.fetchDeal.success(deal))
  // Neither the customer nor the phase is stored yet.
  expect(selectDetail(getState())).toMatchObject({ customerName: '', dealPhaseName: undefined })

  const telephones = [{ type: 'mobile', number: '1' }] as const
  dispatch(contacts.fetchContact.success(makeContact('ann', { first_name: 'Ann', telephones })))
  dispatch(phases.fetchDealPhases.success([{ id: 'p2', name: 'Offer' }]))
  const detail = selectDetail(getState())
  expect(detail).toMatchObject({ customerName: 'Ann', customerMobileNumber: '1', dealPhaseName: 'Offer' })
  // Months count from zero, so 4 is May. The parts are read as local time, whereas new
  // Date('2020-05-01') would be midnight in UTC.
  expect(detail.estimated_closing_date).toEqual(new Date(2020, 4, 1))

  dispatch(deals.fetchDeal.success({ ...deal, lead: { customer: { type: 'company', id: 'c' } } }))
  dispatch(companies.fetchCompany.success(makeCompany('c', { name: 'Peeters', telephones })))
  // The company has a mobile number too, but only a contact's is passed on.
  expect(selectDetail(getState())).toMatchObject({ customerName: 'Peeters', customerMobileNumber: undefined })
})

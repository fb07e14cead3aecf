/*
 * Runs the deal flow against a stubbed service, and checks which stored deals a list removes and
 * how form values turn into request fields. The flow tests start watchDealFlow, set the reply in
 * service.answers, ask for a deal and then read the store. The others dispatch list results
 * directly or call the mapping functions without a store.
 */
import { service } from '@/core/kit/testService'
import { ask } from '@/core/kit/onRequest'
import { dealPhasesReducer } from '@/features/deals/phases/slice'
import { actionCreators as deals, type DealsQuery, fetchAllDeals } from '@/records/deals/actions'
import { watchDealFlow } from '@/records/deals/flow'
import { dealByIdSelectorFactory, dealDetailSelectorFactory } from '@/records/deals/selectors'
import { mapDealValues, mapUpdatedDealValues, toFormValues } from '@/records/deals/values'
import { createRecordStore, makeCompany } from '@/records/kit/testStore'
import type { Deal } from '@/records/types/deals'

const customer = { type: 'company', id: 'mill' } as const
const deal: Deal = {
  id: 'd',
  title: 'Roof',
  status: 'open',
  lead: { customer },
  current_phase: { type: 'dealPhase', id: 'p1' },
  phase_history: [],
  quotations: [
    { type: 'quotation', id: 'q1' },
    { type: 'quotation', id: 'q2' },
  ],
}

test('a deal comes with its customer and its quotations, and a late list leaves them', async () => {
  const { run, dispatch, getState } = createRecordStore({ dealPhases: dealPhasesReducer })
  // Has to be started before the deal is asked for, as it is what handles fetchDeal requests.
  void run(watchDealFlow)
  // The second entry matches no reference of the deal, so it must not be added. Nothing is said of
  // q2, which stays a bare reference.
  const quotation = [{ id: 'q1', name: 'First' }, { id: 'of another deal' }]
  service.answers['deals.info'] = () => ({ data: deal, included: { company: [makeCompany('mill')], quotation } })
  await run(() => ask(deals.fetchDeal, { id: 'd' }))
  // This deal refers to q1 without its name, so the reducer has to lay the stored name back over
  // it.
  dispatch(fetchAllDeals.success([deal]))

  expect(dealDetailSelectorFactory('d')(getState()).customerName).toBe('Company mill')
  expect(dealByIdSelectorFactory('d')(getState())?.quotations).toEqual([
    { type: 'quotation', id: 'q1', name: 'First' },
    { type: 'quotation', id: 'q2' },
  ])
})

test('a reply that holds only the id is a failure, and leaves the stored deal', async () => {
  const { run, dispatch, getState } = createRecordStore()
  void run(watchDealFlow)
  dispatch(fetchAllDeals.success([deal]))
  service.answers['deals.info'] = () => ({ data: { id: 'd' } })
  // loadDeal throws when the title isn't text, and ask hands the failure back as a value instead
  // of throwing it on.
  expect(await run(() => ask(deals.fetchDeal, { id: 'd' }))).toHaveProperty('error')
  expect(dealByIdSelectorFactory('d')(getState())).toEqual(deal)
})

/**
 * The ids run from "0" to "99", so the stored "d" isn't among them. A list this long counts as
 * full, and more deals may follow it.
 */
const fullPage = Array.from({ length: 100 }, (_, place) => ({ ...deal, id: `${place}` }))

// Only the first row is a whole list of the deal's own customer. Each other row breaks one
// condition: a term, a full page, a later page, another type of customer.
test.each<[string, DealsQuery, Deal[], isKept: boolean]>([
  ["its customer's list", { filter: { customer } }, [], false],
  ['a search in that list', { filter: { customer, term: 'door' } }, [], true],
  ['its full first page', { filter: { customer } }, fullPage, true],
  ['its second page', { filter: { customer }, page: { number: 2 } }, [], true],
  ['the list of a contact with the same id', { filter: { customer: { ...customer, type: 'contact' } } }, [], true],
])('whether a stored deal has gone when %s lacks it', (_name, query, listed, isKept) => {
  const { dispatch, getState } = createRecordStore()
  dispatch(fetchAllDeals.success([deal]))
  // The query travels as the action's meta, from which the reducer reads the customer, the term
  // and the page.
  dispatch(deals.fetchDeals.success(listed, query))
  expect(dealByIdSelectorFactory('d')(getState())).toEqual(isKept ? deal : undefined)
})

test('what is empty is left out of a new deal and cleared in a changed one, but for custom fields that never came', () => {
  const values = { title: 'Roof', lead: customer, estimated_value: { amount: '1200.50', currency: 'EUR' } }
  const filled = { title: 'Roof', lead: { customer }, estimated_value: { amount: 1200.5, currency: 'EUR' } }
  // toEqual treats an undefined field as absent, so the empty fields may be either.
  expect(mapDealValues(values)).toEqual(filled)
  expect(mapUpdatedDealValues(values)).toEqual({
    ...filled,
    estimated_probability: null,
    estimated_closing_date: null,
    responsible_user_id: null,
    source_id: null,
  })
})

// In floating point 0.07 * 100 is 7.000000000000001 and 0.29 * 100 is 28.999999999999996, so the
// percentage needs rounding before it becomes text. Zero becomes "0", which is truthy and so isn't
// taken for an empty field.
test.each([
  [0, '0'],
  [0.07, '7'],
  [0.29, '29'],
  [0.333, '33.3'],
  [1, '100'],
])('a probability of %s shows as %s and goes back as it was', (estimated_probability, text) => {
  const values = toFormValues({ ...deal, estimated_closing_date: undefined, estimated_probability, customerName: '' })
  expect(values.estimated_probability).toBe(text)
  expect(mapUpdatedDealValues(values).estimated_probability).toBe(estimated_probability)
})

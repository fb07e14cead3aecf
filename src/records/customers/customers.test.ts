/*
 * Tests the customers list through a store with its flow running, against service calls that the
 * tests answer. They check how service pages make up one page of the list, what permissions leave
 * out, what a partial failure does, and how the list is divided into sections. The helper start
 * builds the store, puts a user in it and runs the flow; a test then sets its answers and calls
 * fetch, which waits for the store to settle.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators } from '@/records/customers/actions'
import { watchCustomersFlow } from '@/records/customers/flow'
import {
  customerByIdAndTypeSelectorFactory,
  selectCurrentPage,
  selectCustomerIds,
  selectError,
  selectHasReachedFinalPage,
  selectSectionsByName,
} from '@/records/customers/selectors'
import { customersReducer } from '@/records/customers/slice'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'
import type { Company, Contact } from '@/records/types/people'

interface Fields {
  filter?: { term?: string }
  page: { number: number; size: number }
}

/**
 * Calls add up over the fetches of a test, so a later expectation names the earlier pages too.
 */
const pagesAsked = (call: string) => (service.fieldsOf(call) as Fields[]).map(({ page }) => page.number)

/**
 * The flow reads these permissions on each fetch, so a test leaves out a kind by leaving out its
 * name. The flow must run before the first request, or nothing would listen to it.
 */
function start(permissions = ['contacts', 'companies']) {
  const store = createRecordStore({ customers: customersReducer })
  store.dispatch(users.fetchCurrentUser.success({ id: 'eve', permissions } as never))
  void store.run(watchCustomersFlow)
  return {
    ...store,
    fetch: (fields?: Parameters<typeof actionCreators.fetchCustomers.request>[0]) => {
      store.dispatch(actionCreators.fetchCustomers.request(fields))
      return settle()
    },
  }
}

/** A service with so many records of a kind. */
const serve =
  <R extends { id: string }>(count: number, make: (id: string) => R) =>
  ({ page: { number, size } }: Fields) => ({
    data: Array.from({ length: Math.max(0, Math.min(size, count - (number - 1) * size)) }, (_, place) =>
      make(`${(number - 1) * size + place}`),
    ),
  })

// Service pages hold 100 records here. List page 1 takes service pages 1 to 3: all 120 contacts
// and 300 of the 380 companies, 420 together. List page 2 takes company pages 4 to 6, of which
// page 4 gives the last 80. For page 5 the count would be 380 - 400, which serve raises to 0.
test('each page asks three of each kind, and nothing of a kind that has ended', async () => {
  const { fetch, getState } = start()
  service.answers = {
    'contacts.list': serve(120, (id) => makeContact(`c${id}`)),
    'companies.list': serve(380, (id) => makeCompany(`f${id}`)),
  }
  await fetch()
  expect(pagesAsked('contacts.list')).toEqual([1, 2, 3])
  expect(pagesAsked('companies.list')).toEqual([1, 2, 3])
  expect(selectCustomerIds(getState())).toHaveLength(420)
  expect(selectHasReachedFinalPage(getState())).toBe(false)

  await fetch({ page: { number: selectCurrentPage(getState()) + 1 } })
  // The same three as before: the second fetch has asked for no contacts.
  expect(pagesAsked('contacts.list')).toEqual([1, 2, 3])
  expect(pagesAsked('companies.list')).toEqual([1, 2, 3, 4, 5, 6])
  expect(selectCustomerIds(getState())).toHaveLength(500)
  expect(selectHasReachedFinalPage(getState())).toBe(true)
})

test('who may not see contacts gets companies only', async () => {
  const { fetch, getState } = start(['companies'])
  // The only record gets its place as its id, hence the '0' below.
  service.answers['companies.list'] = serve(1, makeCompany)
  await fetch()
  expect(pagesAsked('contacts.list')).toEqual([])
  expect(selectCustomerIds(getState())).toEqual(['0'])
})

// One refused page of companies fails the whole list page. The current page stays 0, so the next
// one to ask is page 1 again.
test('a page of which a part failed is asked again', async () => {
  const { fetch, getState } = start()
  service.answers['companies.list'] = ({ page }: Fields) => (page.number === 2 ? refuse('Busy') : { data: [] })
  await fetch()
  expect(selectError(getState())).toMatchObject({ body: { errors: [{ title: 'Busy' }] } })
  expect(selectCurrentPage(getState())).toBe(0)
  expect(selectHasReachedFinalPage(getState())).toBe(false)
})

describe('the list', () => {
  const contact = (id: string, first_name: string, last_name: string): Contact =>
    makeContact(id, { first_name, last_name })
  const company = (id: string, name: string): Company => makeCompany(id, { name })

  // Contacts go by their trimmed last name, so ' dirk' stands under D. An empty last name and the
  // É of Élan match none of A to Z and go under "#". Letters without records give no section.
  test('has a section for each letter, and the best match first while searching', async () => {
    const { fetch, getState } = start()
    service.answers = {
      'contacts.list': ({ page }: Fields) => ({
        data:
          page.number === 1 ? [contact('1', 'Lars', ' dirk'), contact('2', 'Zoë', ''), contact('3', 'Dina', 'Ek')] : [],
      }),
      'companies.list': ({ page }: Fields) => ({
        data: page.number === 1 ? [company('1', 'Adidam'), company('2', 'Élan'), company('3', 'Xerxes')] : [],
      }),
    }
    await fetch()
    // The type is part of each entry because contacts and companies use the same ids here.
    const outline = () =>
      selectSectionsByName(getState()).map(({ title, data }) => [title, ...data.map(({ type, id }) => `${type} ${id}`)])
    expect(outline()).toEqual([
      ['A', 'company 1'],
      ['D', 'contact 1'],
      ['E', 'contact 3'],
      ['X', 'company 3'],
      ['#', 'contact 2', 'company 2'],
    ])

    // The answers ignore the filter, so records without the term come too and are expected last.
    // Names with a word that starts with "di" go before Adidam, which has it inside.
    await fetch({ filter: { term: ' DI' } })
    expect(outline()).toEqual([
      ['search results', 'contact 1', 'contact 3', 'company 1', 'contact 2', 'company 2', 'company 3'],
    ])
    // Contact 3 exists as well: the type decides which of the two is found, and a type that is
    // neither finds nothing.
    expect(customerByIdAndTypeSelectorFactory({ type: 'company', id: '3' })(getState())).toMatchObject({
      name: 'Xerxes',
    })
    expect(customerByIdAndTypeSelectorFactory({ type: 'deal', id: '3' })(getState())).toBeUndefined()
  })
})

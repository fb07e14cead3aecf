/*
 * Runs the search flows and reducer in a test store against a fake service and reads the outcome
 * through the tabs' selectors. Each test sets the service's answers, dispatches requests, lets
 * everything settle and then looks at the rows, the page reached and the failure. The cases are
 * late answers, a failed page, refusal against emptiness, and the tab coming into view.
 */
import { createQuery, type ListRequest } from '@/core/kit/pagedList'
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { screenWillAppear } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { watchContactFetches } from '@/records/contacts/flow'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'
import { actionCreators } from '@/shell/search/actions'
import { watchMenu, watchSearchFlow } from '@/shell/search/flow'
import { tabLists } from '@/shell/search/selectors'
import { searchModuleReducer, type SearchTab } from '@/shell/search/slice'

// `requireActual` hands out the same module that is imported above, so the answers set on
// `service` here are those that the flows get.
jest.mock('@/core/api/api', () => jest.requireActual('@/core/kit/testService'))
jest.mock('@/platform/crashReports', () => ({ reportError: (error: unknown) => console.error(error) }))
// The service is shared by all tests; without this, answers and recorded requests would pass from
// one to the next.
beforeEach(() => service.reset())

function start() {
  const { dispatch, getState, run } = createRecordStore({ searchModule: searchModuleReducer })
  // The contacts' own fetches run too, so that a test can have another flow ask the same
  // 'contacts.list'.
  for (const watch of [watchSearchFlow, watchMenu, watchContactFetches]) void run(watch)
  return {
    dispatch,
    // Reads the state anew at each call. A section becomes its title followed by its ids, so a
    // row's length is one more than its number of records.
    read: (tab: SearchTab) => {
      const selectors = tabLists[tab]
      return {
        isLoading: selectors.selectIsLoading(getState()),
        page: selectors.selectCurrentPage(getState()),
        failure: selectors.selectFailure(getState()),
        rows: selectors.selectSections(getState()).map(({ title, data }) => [title, ...data.map(({ id }) => id)]),
      }
    },
  }
}

/**
 * The last name serves as the id too, which is why the tests expect last names in the rows.
 */
const people = (...names: [first: string | null, last: string][]) => ({
  data: names.map(([first_name, last_name]) => makeContact(last_name, { first_name, last_name })),
})
/**
 * Ids are page and place: `page(2, 98)` gives '2-0' to '2-97'.
 */
const page = (number: number, count: number) => ({
  data: Array.from({ length: count }, (_, place) => makeCompany(`${number}-${place}`)),
})

test('each search ends with its own answer, whatever else is fetched and whichever comes first', async () => {
  const { dispatch, read } = start()
  const former = heldBack(people(['Ann', 'Lee']))
  const latter = heldBack(people(['Bob', 'Stone']))
  // Both searches wait until they are released, while the plain contact fetch is answered at once.
  service.answers['contacts.list'] = ({ filter }: ListRequest) =>
    filter?.term === 'an' ? former.answer() : filter?.term === 'bo' ? latter.answer() : people(['Eve', 'Else'])

  dispatch(actionCreators.searchContacts.request(createQuery('an')))
  dispatch(actionCreators.searchContacts.request(createQuery('bo')))
  dispatch(contacts.fetchContacts.request({ filter: { ids: ['Else'] } }))
  await settle()
  // The answer with 'Else' has come by now, but it belongs to the other fetch and must not end the
  // search.
  expect(read('contacts')).toMatchObject({ isLoading: true, page: 0 })
  latter.release()
  await settle()
  // The older search answers last; its 'Lee' must not replace 'Stone'.
  former.release()
  await settle()
  expect(read('contacts').rows).toEqual([['search results', 'Stone']])
})

test('a failed page leaves the rows, and comes after another try', async () => {
  const { dispatch, read } = start()
  service.answers['companies.list'] = ({ page: asked }: ListRequest) => page(asked?.number ?? 1, 100)
  dispatch(actionCreators.searchCompanies.request(createQuery('company')))
  await settle()
  expect(read('companies').page).toBe(1)

  service.answers['companies.list'] = () => refuse()
  dispatch(actionCreators.searchCompanies.request(createQuery('company', 2)))
  await settle()
  const { page: lastPage, failure, rows } = read('companies')
  // Page 1 still counts as the last one, with its title and 100 rows.
  expect([lastPage, rows[0]?.length]).toEqual([1, 101])

  // One company has moved to the second page meanwhile.
  service.answers['companies.list'] = () => ({ data: [...page(1, 1).data, ...page(2, 98).data] })
  // The failure keeps the request that failed, so trying again means dispatching just that.
  dispatch(actionCreators.searchCompanies.request(failure?.request))
  await settle()
  expect(service.fieldsOf('companies.list').at(-1)).toEqual(createQuery('company', 2))
  expect(read('companies')).toMatchObject({ page: 2, failure: null })
  // Of the 99 records that came, '1-0' was there already and is not added twice: 100 + 98 rows,
  // and the title.
  expect(read('companies').rows[0]).toHaveLength(1 + 100 + 98)
})

test('a refused search has failed; one that finds nobody is empty', async () => {
  const { dispatch, read } = start()
  service.answers['contacts.list'] = () => refuse()
  dispatch(actionCreators.searchContacts.request(createQuery('x')))
  dispatch(actionCreators.searchCompanies.request(createQuery('x')))
  await settle()
  // Page 0 says that nothing was ever loaded. An empty answer counts as page 1, which is how the
  // two lists differ.
  expect(read('contacts')).toMatchObject({ page: 0, failure: expect.anything() })
  expect(read('companies')).toMatchObject({ page: 1, failure: null })
})

test('when the tab comes into view both lists are asked for the last term', async () => {
  const { dispatch, read } = start()
  service.answers['contacts.list'] = ({ filter }: ListRequest) =>
    filter
      ? people(['Susanne', 'Zed'], ['Eva', 'Stan'], ['Ann', 'Lee'])
      : people([null, 'lee'], ['Al', '3M'], ['Jo', 'Abe'])
  const appear = () => dispatch(screenWillAppear({ routeName: ROUTES.TABS_SEARCH }))
  appear()
  await settle()
  // Without a term the rows are grouped by the last name's letter, whatever its case, and '3M'
  // goes under '#' at the end.
  expect(read('contacts').rows).toEqual([
    ['A', 'Abe'],
    ['L', 'lee'],
    ['#', '3M'],
  ])

  dispatch(actionCreators.searchContacts.request(createQuery('an')))
  dispatch(actionCreators.searchCompanies.request(createQuery('an')))
  await settle()
  // Forgets the requests so far, so that only those of the second appearance are compared.
  service.asked.length = 0
  appear()
  await settle()
  const asked = { filter: { term: 'an' }, page: { size: 100, number: 1 } }
  expect(service.asked).toEqual([
    ['contacts.list', asked],
    ['companies.list', asked],
  ])
  // With a term there is one section, in order of name: the service gave Zed, Stan, Lee.
  expect(read('contacts').rows).toEqual([['search results', 'Lee', 'Stan', 'Zed']])
})

/*
 * Runs the products flow and reducer against a faked service and reads the outcome through the
 * selectors. The tests cover late replies, products that arrive without a request, a failure of
 * the list beside that of an addition, and the product that adding hands back. The service's
 * answer is set before the request goes out, and `settle` lets the flow finish before the state is
 * read.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { ask } from '@/core/kit/onRequest'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators } from '@/records/products/actions'
import { watchProductsFlow } from '@/records/products/flow'
import {
  productsByIdsSelectorFactory,
  selectCurrentPage,
  selectErrors,
  selectFailure,
  selectHasReachedFinalPage,
  selectIsFetching,
  selectProductIds,
  selectProducts,
} from '@/records/products/selectors'
import { productsModuleReducer } from '@/records/products/slice'

function start() {
  const store = createRecordStore({ productsModule: productsModuleReducer })
  void store.run(watchProductsFlow)
  return store
}

/** A store that has its first page of products. */
async function startWithList() {
  const store = start()
  service.answers['products.list'] = () => ({ data: products('1', '2') })
  store.dispatch(actionCreators.fetchProducts.request())
  await settle()
  return store
}

/**
 * The records are minimal, with the id as their name. `startWithList` can use this constant above
 * its declaration because it is called only once the tests run.
 */
const products = (...ids: string[]) => ids.map((id) => ({ id, name: id }))

test('a late reply is not filed under a newer term', async () => {
  const { dispatch, getState } = start()
  const slow = heldBack({ data: products('20', '3') })
  // The fake answers by term: 'a' waits until `release`, anything else gets product 7 at once.
  service.answers['products.list'] = ({ filter }: { filter?: { term: string } }) =>
    filter?.term === 'a' ? slow.answer() : { data: products('7') }
  dispatch(actionCreators.fetchProducts.request({ filter: { term: 'a' } }))
  dispatch(actionCreators.fetchProducts.request({ filter: { term: 'ab' } }))
  await settle()
  slow.release()
  await settle()
  // Products 20 and 3 came last, but they belong to the term 'a', which 'ab' has replaced, so they
  // stay off the page.
  expect(selectProductIds(getState())).toEqual(['7'])
  expect(selectIsFetching(getState())).toBe(false)
})

test('products of a work order are stored and leave the list alone', async () => {
  const { dispatch, getState } = await startWithList()
  const listed = selectProducts(getState())
  expect(listed).toHaveLength(2)
  dispatch(actionCreators.fetchProducts.success(products('9')))
  // `toBe` asks for the very same array: storing product 9 changes the records, yet must not give
  // readers of the list a new result.
  expect(selectProducts(getState())).toBe(listed)
  expect(productsByIdsSelectorFactory(['9', 'gone'])(getState())).toEqual([{ id: '9', name: '9' }, undefined])
})

test('a failed first page leaves the list open, and stays failed while a product is added', async () => {
  const { dispatch, getState } = start()
  // With both calls refused, the addition clears `errors` and fills it again, while the list's own
  // failure has to outlast that and `resetErrors` as well.
  service.answers = { 'products.list': () => refuse(), 'products.add': () => refuse() }
  dispatch(actionCreators.fetchProducts.request())
  await settle()
  dispatch(actionCreators.addProducts.request({ product: { name: 'Tile' } }))
  await settle()
  expect(selectErrors(getState())).toMatchObject({ status: 422 })
  dispatch(actionCreators.resetErrors())
  expect(selectHasReachedFinalPage(getState())).toBe(false)
  expect(selectCurrentPage(getState())).toBe(0)
  expect(selectFailure(getState())).toBeTruthy()
})

describe('adding a product', () => {
  const offered = { name: 'Tile', selling_price: { amount: 2, currency: 'EUR' }, saveToProductLibrary: true }
  const product = { ...offered, purchase_price: { amount: 1, currency: 'EUR' } }

  test('puts it first, and hands it over without what it costs', async () => {
    const { run, getState } = await startWithList()
    service.answers['products.add'] = () => ({ data: { id: 'new' } })
    const outcome = await run(() => ask(actionCreators.addProducts, { product }))
    // The service does get the purchase price; only the product handed back goes without it.
    expect(service.fieldsOf('products.add')).toEqual([product])
    expect(selectProductIds(getState())).toEqual(['new', '1', '2'])
    expect(outcome).toEqual({ value: { ...offered, id: 'new' } })
  })

  test('keeps the refusal', async () => {
    const { run, dispatch, getState } = start()
    service.answers['products.add'] = () => refuse('Name is required')
    expect(await run(() => ask(actionCreators.addProducts, { product }))).toHaveProperty('error')
    expect(selectErrors(getState())).toMatchObject({ body: { errors: [{ title: 'Name is required' }] } })
    dispatch(actionCreators.resetErrors())
    expect(selectErrors(getState())).toBeNull()
  })
})

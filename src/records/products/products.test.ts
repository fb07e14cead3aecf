import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { navigationService } from '@/core/navigation/navigationService'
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

jest.mock('@/core/navigation/navigationService', () => ({
  navigationService: { getCurrentRoute: jest.fn(() => 'add'), back: jest.fn() },
}))

const navigation = jest.mocked(navigationService)

beforeEach(() => {
  navigation.back.mockClear()
  navigation.getCurrentRoute.mockReturnValue('add')
})

function start() {
  const store = createRecordStore({ productsModule: productsModuleReducer })
  void store.run(watchProductsFlow)
  return store
}

/** A store that has its first page of products. */
async function startWithList() {
  const store = start()
  service.answers['products.list'] = () => ({ data: products('1', '2') })
  store.dispatch(actionCreators.fetchProductsRequest())
  await settle()
  return store
}

const products = (...ids: string[]) => ids.map((id) => ({ id, name: id }))

test('a late reply is not filed under a newer term', async () => {
  const { dispatch, getState } = start()
  const slow = heldBack({ data: products('20', '3') })
  service.answers['products.list'] = ({ filter }: { filter?: { term: string } }) =>
    filter?.term === 'a' ? slow.answer() : { data: products('7') }
  dispatch(actionCreators.fetchProductsRequest({ filter: { term: 'a' } }))
  dispatch(actionCreators.fetchProductsRequest({ filter: { term: 'ab' } }))
  await settle()
  slow.release()
  await settle()
  expect(selectProductIds(getState())).toEqual(['7'])
  expect(selectIsFetching(getState())).toBe(false)
})

test('products of a work order are stored and leave the list alone', async () => {
  const { dispatch, getState } = await startWithList()
  const listed = selectProducts(getState())
  expect(listed).toHaveLength(2)
  dispatch(actionCreators.fetchProductsSuccess(products('9')))
  expect(selectProducts(getState())).toBe(listed)
  expect(productsByIdsSelectorFactory(['9', 'gone'])(getState())).toEqual([{ id: '9', name: '9' }, undefined])
})

test('a failed first page leaves the list open, and stays failed while a product is added', async () => {
  const { dispatch, getState } = start()
  service.answers = { 'products.list': () => refuse(), 'products.add': () => refuse() }
  dispatch(actionCreators.fetchProductsRequest())
  await settle()
  dispatch(actionCreators.addProductsRequest({ product: { name: 'Tile' } }))
  await settle()
  dispatch(actionCreators.resetErrors())
  expect(selectHasReachedFinalPage(getState())).toBe(false)
  expect(selectCurrentPage(getState())).toBe(0)
  expect(selectFailure(getState())).toBeTruthy()
})

describe('adding a product', () => {
  const product = { name: 'Tile', selling_price: { amount: 2, currency: 'EUR' }, saveToProductLibrary: true }

  test('puts it first, hands it over without prices and closes the screen, once', async () => {
    const { dispatch, getState } = await startWithList()
    const onAddSuccessful = jest.fn()
    service.answers['products.add'] = () => ({ data: { id: 'new' } })
    dispatch(actionCreators.addProductsRequest({ product, onAddSuccessful }))
    dispatch(actionCreators.addProductsRequest({ product, onAddSuccessful }))
    await settle()
    expect(service.fieldsOf('products.add')).toEqual([product])
    expect(selectProductIds(getState())).toEqual(['new', '1', '2'])
    expect(onAddSuccessful.mock.calls).toEqual([[{ id: 'new', name: 'Tile', saveToProductLibrary: true }]])
    expect(navigation.back).toHaveBeenCalledTimes(1)
  })

  test('keeps the screen open when it is refused', async () => {
    const { dispatch, getState } = start()
    const onAddSuccessful = jest.fn()
    service.answers['products.add'] = () => refuse('Name is required')
    dispatch(actionCreators.addProductsRequest({ product, onAddSuccessful }))
    await settle()
    expect(selectErrors(getState())).toMatchObject({ body: { errors: [{ title: 'Name is required' }] } })
    expect(onAddSuccessful).not.toHaveBeenCalled()
    expect(navigation.back).not.toHaveBeenCalled()
    dispatch(actionCreators.resetErrors())
    expect(selectErrors(getState())).toBeNull()
  })

  test('closes no other screen when the user has left', async () => {
    const { dispatch } = start()
    const { answer, release } = heldBack({ data: { id: 'new' } })
    service.answers['products.add'] = answer
    dispatch(actionCreators.addProductsRequest({ product }))
    navigation.getCurrentRoute.mockReturnValue('feed')
    release()
    await settle()
    expect(navigation.back).not.toHaveBeenCalled()
  })
})

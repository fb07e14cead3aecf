import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { oneAtATime } from '@/core/kit/oneAtATime'
import type { ListRequest } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import { navigationService } from '@/core/navigation/navigationService'
import { actionCreators, type AddProduct } from '@/records/products/actions'

const version = '2019-03-13'

export function* watchProductsFlow(): Flow {
  yield* onEvery(actionCreators.fetchProductsRequest, handleFetchProductsFlow)
  yield* onEvery(actionCreators.fetchProductRequest, handleFetchProductFlow)
  yield* onEvery(actionCreators.addProductsRequest, oneAtATime(handleAddProductFlow))
}

export function* handleFetchProductsFlow({ payload }: Payload<ListRequest | void>): Flow {
  const request = payload ?? {}
  try {
    const fields = { ...request, page: { ...request.page, size: PAGE_SIZE } }
    const options = { version, plugins: { response: [normalize] } } as const
    const { products = new Map() } = yield* call(api.products.list, fields, options)
    yield* put(actionCreators.fetchProductsSuccess(products, request))
  } catch (error) {
    yield* put(actionCreators.fetchProductsFailure(error, request))
  }
}

export function* handleFetchProductFlow({ payload: id }: Payload<string>): Flow {
  try {
    const { data } = yield* call(api.products.info, { id }, { version })
    yield* put(actionCreators.fetchProductSuccess(data))
  } catch (error) {
    yield* put(actionCreators.fetchProductFailure(error))
  }
}

/** Closes the screen that asked, unless the user has left it by then. */
export function* handleAddProductFlow({ payload: { product, onAddSuccessful } }: Payload<AddProduct>): Flow {
  const screen = navigationService.getCurrentRoute()
  let id: string
  try {
    id = (yield* call(api.products.add, product)).data.id
  } catch (error) {
    yield* put(actionCreators.addProductsFailure(error))
    return
  }
  const { purchase_price: _purchase, selling_price: _selling, ...fields } = product
  const added = { ...fields, id }
  yield* put(actionCreators.addProductsSuccess(added))
  if (onAddSuccessful) yield* call(onAddSuccessful, added)
  if (navigationService.getCurrentRoute() === screen) navigationService.back()
}

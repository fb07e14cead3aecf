/*
 * Carries out the requests for products: a page of the list, a single product by id, and the
 * adding of a new one. The handlers dispatch nothing themselves: they return a result or let an
 * error through to the function they are registered with.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow } from '@/core/kit/flow'
import { onLoad, onPageRequest, onRequest } from '@/core/kit/onRequest'
import type { ListRequest } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Collection } from '@/core/kit/records'
import { actionCreators, type AddProduct } from '@/records/products/actions'
import type { Product } from '@/records/types/projects'

const version = '2019-03-13'

export function* watchProductsFlow(): Flow {
  yield* onPageRequest(actionCreators.fetchProducts, handleFetchProductsFlow)
  yield* onLoad(actionCreators.fetchProduct, handleFetchProductFlow)
  yield* onRequest(actionCreators.addProducts, handleAddProductFlow)
}

function* handleFetchProductsFlow(request: ListRequest): Flow<Collection<Product>> {
  // The size comes last, so it overrules one that the request carries, while the rest of its page
  // is kept.
  const fields = { ...request, page: { ...request.page, size: PAGE_SIZE } }
  const options = { version, plugins: { response: [normalize] } } as const
  return (yield* call(api.products.list, fields, options)).products ?? []
}

function* handleFetchProductFlow(id: string): Flow<Product> {
  return (yield* call(api.products.info, { id }, { version })).data
}

function* handleAddProductFlow({ product }: AddProduct): Flow<Product> {
  const { id } = (yield* call(api.products.add, product)).data
  // A work order needs the price that it is sold at: the one that the service fills in would pass for somebody else's.
  const { purchase_price: _purchase, ...fields } = product
  // Only the id is taken from the reply. Everything else is what was asked, so
  // `saveToProductLibrary` goes along in the result, and the purchase price, though it was sent,
  // does not.
  return { ...fields, id }
}

import { askPage, emptyList, failPage, type PagedList, putFirst, receivePage } from '@/core/kit/pagedList'
import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/products/actions'
import type { Product } from '@/records/types/projects'

export interface ProductsState {
  byId: RecordsById<Product>
  /** A single product is fetched or added; the list has its own flag and error. */
  isFetching: boolean
  errors: unknown
  list: PagedList
}

export const productsModuleReducer = createReducer(
  slice<ProductsState>({ byId: noRecords(), isFetching: false, errors: null, list: emptyList }),
  on(actionCreators.fetchProducts.request, (state, request, action) =>
    patch(state, { errors: null, list: askPage(state.get('list'), request, action) }),
  ),
  on(actionCreators.fetchProducts.success, (state, products, { meta }) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), products),
      list: receivePage(state.get('list'), meta, toIds(products)),
    }),
  ),
  on(actionCreators.fetchProducts.failure, (state, error, { meta }) =>
    patch(state, { list: failPage(state.get('list'), meta, error) }),
  ),
  on([actionCreators.fetchProduct.request, actionCreators.addProducts.request], (state) =>
    patch(state, { isFetching: true, errors: null }),
  ),
  on(actionCreators.fetchProduct.success, (state, product) =>
    patch(state, { isFetching: false, byId: replaceRecord(state.get('byId'), product) }),
  ),
  on(actionCreators.addProducts.success, (state, product) =>
    patch(state, {
      isFetching: false,
      byId: mergeRecordsDeeply(state.get('byId'), [product]),
      list: putFirst(state.get('list'), product.id),
    }),
  ),
  on([actionCreators.fetchProduct.failure, actionCreators.addProducts.failure], (state, errors) =>
    patch(state, { isFetching: false, errors }),
  ),
  on(actionCreators.resetErrors, (state) => patch(state, { errors: null })),
)

import { askPage, emptyList, failPage, type PagedList, putFirst, receivePage } from '@/core/kit/pagedList'
import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'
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
  on(actionCreators.fetchProductsRequest, (state, request) =>
    patch(state, { errors: null, list: askPage(state.get('list'), request) }),
  ),
  on(actionCreators.fetchProductsSuccess, (state, products, { meta }) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), products),
      list: receivePage(state.get('list'), meta, toIds(products)),
    }),
  ),
  on(actionCreators.fetchProductsFailure, (state, error, { meta }) =>
    patch(state, { list: failPage(state.get('list'), meta, error) }),
  ),
  on([actionCreators.fetchProductRequest, actionCreators.addProductsRequest], (state) =>
    patch(state, { isFetching: true, errors: null }),
  ),
  on(actionCreators.fetchProductSuccess, (state, product) =>
    patch(state, { isFetching: false, byId: replaceRecord(state.get('byId'), product) }),
  ),
  on(actionCreators.addProductsSuccess, (state, product) =>
    patch(state, {
      isFetching: false,
      byId: mergeRecordsDeeply(state.get('byId'), [product]),
      list: putFirst(state.get('list'), product.id),
    }),
  ),
  on([actionCreators.fetchProductFailure, actionCreators.addProductsFailure], (state, errors) =>
    patch(state, { isFetching: false, errors }),
  ),
  on(actionCreators.resetErrors, (state) => patch(state, { errors: null })),
  // A logout ends what is under way, without an outcome.
  on(logout, (state) => patch(state, { isFetching: false })),
)

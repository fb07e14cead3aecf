/*
 * Holds the products by id, and beside them the paged list, which refers to them by id. A request
 * for the list is tracked inside `list`, while `isFetching` covers a single fetch or an addition.
 * The list functions get the action or its `meta` to tell which request a reply belongs to,
 * whereas the records of a success are stored whichever request brought them.
 */
import { askPage, emptyList, failPage, type PagedList, putFirst, receivePage } from '@/core/kit/pagedList'
import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/products/actions'
import type { Product } from '@/records/types/projects'

export interface ProductsState {
  byId: RecordsById<Product>
  /** A single product is fetched or added; the list has its own flag. */
  isFetching: boolean
  /** Of whichever request failed last. The list also keeps its own, which `resetErrors` leaves. */
  errors: unknown
  list: PagedList
}

/**
 * Products from a list or an addition are merged into the stored records, while a product fetched
 * by itself replaces its record. An added product is also put first in the list, without a new
 * request for the page.
 */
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
  on(actionCreators.fetchProducts.failure, (state, errors, { meta }) => {
    // `failPage` gives back the same list object for a request that no longer holds, which is why
    // the check below compares by identity. Without it a late failure would put its error in
    // `errors` although a newer request has taken over.
    const list = failPage(state.get('list'), meta, errors)
    // The failure of a request that no longer holds changes nothing.
    return list === state.get('list') ? state : patch(state, { list, errors })
  }),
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

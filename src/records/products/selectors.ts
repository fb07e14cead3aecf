import { createListSelector } from '@/core/kit/listSelector'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/products/actions'
import type { Product } from '@/records/types/projects'

const selectProductsState = (state: RootState) => state.productsModule
const list = pagedIdsSelectors((state: RootState) => selectProductsState(state).get('list'))

export const {
  selectSearchTerm,
  selectCurrentPage,
  selectHasReachedFinalPage,
  selectFailure,
  selectIds: selectProductIds,
} = list

export const selectById = (state: RootState) => selectProductsState(state).get('byId')
export const selectIsFetching = (state: RootState) =>
  selectProductsState(state).get('isFetching') || list.selectIsLoading(state)
/** Of a single product or a new one. The list keeps its own failure, which only its next request ends. */
export const selectErrors = (state: RootState) => selectProductsState(state).get('errors')

export const selectProducts = createListSelector([selectById, selectProductIds], pickRecords<Product>)

/** For `usePagedList`. */
export const productList = { ...list, actions: actionCreators.fetchProducts, selectRows: selectProducts }

export const productByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectById(state).get(id) : undefined

/** With nothing in the place of a product that isn't there. */
export const productsByIdsSelectorFactory = (ids: readonly string[] | null | undefined) =>
  createListSelector([selectById], (byId): readonly (Product | undefined)[] => (ids ?? []).map((id) => byId.get(id)))

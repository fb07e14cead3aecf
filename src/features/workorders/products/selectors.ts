import { createSelector } from 'reselect'
import { sortBy } from '@/core/kit/sortBy'
import type { RootState } from '@/core/root/rootState'
import { selectValues, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
import { selectById, selectProducts, selectSearchTerm } from '@/records/products/selectors'

const none: readonly never[] = Object.freeze([])

export const selectMaterials = (state: RootState) => selectValues(state).materials ?? none
const selectSingleUseMaterials = (state: RootState) => selectWorkOrdersFeedState(state).singleUseMaterials ?? none

/** Counts quantities, not lines. Rounded, so that 0.1 and 0.2 make 0.3. */
export const selectTotalAmountOfProducts = (state: RootState) =>
  Number(
    selectMaterials(state)
      .reduce((total, { quantity }) => total + quantity, 0)
      .toFixed(6),
  )

/** The lines with the fields of their library records, which win. The choice of products starts from these. */
export const selectMaterialsInfo = createSelector(
  [selectMaterials, selectById],
  (lines, byId): readonly ProductLine[] => lines.map((line) => (line.id ? { ...line, ...byId.get(line.id) } : line)),
)

/** What can be chosen: the library as far as it is loaded or found, and the draft's single-use products, by name. */
export const selectProductList = createSelector(
  [selectProducts, selectSingleUseMaterials, selectSearchTerm],
  (library, singleUse, term): readonly OfferedProduct[] =>
    sortBy<OfferedProduct, string>(
      [...library, ...singleUse.filter(({ name }) => (name ?? '').toLowerCase().includes(term.toLowerCase()))],
      ({ name, code }) => (name || code || '').toLowerCase(),
      new Intl.Collator().compare,
    ),
)

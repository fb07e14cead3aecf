/*
 * Carries out the product actions on the open draft. A changed quantity is written to the shown
 * values alone, while a new choice, a save and a removal go through the draft's change handling.
 * Lines are matched by `productKey` throughout.
 */
import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { changeDraft, getOpenId, onChange } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/products/actions'
import { productKey, withPrice } from '@/features/workorders/products/lines'
import { selectMaterials } from '@/features/workorders/products/selectors'

export function* workOrderProductsFlowWatcher(): Flow {
  yield* onChange(actionCreators.updateProducts, ({ materials }) => ({ materials: materials.map(withPrice) }))
  yield* onEvery(actionCreators.updateProduct, ({ payload }) => showQuantity(payload))
  // The action brings no lines of its own, so they are taken from the draft's current values. A
  // draft without materials saves an empty list.
  yield* onChange(actionCreators.saveProducts, (_all, { materials = [] }) => ({ materials }))
  yield* onRequest(actionCreators.deleteProducts, handleDeleteProductFlow)
}

/**
 * Just the quantity is taken from the action. Everything else stays as the store has it, and if no
 * line has the key, nothing changes.
 */
function* showQuantity({ quantity, ...product }: ProductLine): Flow {
  const materials = (yield* select(selectMaterials)).map((line) =>
    productKey(line) === productKey(product) ? { ...line, quantity } : line,
  )
  yield* put(draft.setValues({ id: yield* getOpenId(), values: { materials } }))
}

/** Changed quantities of the other lines go along. */
function* handleDeleteProductFlow({ products }: { readonly products: readonly OfferedProduct[] }): Flow {
  // Starts from the lines in the store, not from those in the action, so unsent quantities are
  // kept. Removing the last line leaves a count of 0 for `keepEmptiedCard`.
  const keys = products.map(productKey)
  const materials = (yield* select(selectMaterials)).filter((line) => !keys.includes(productKey(line)))
  yield* keepEmptiedCard('materials', materials.length)
  yield* changeDraft({ materials })
}

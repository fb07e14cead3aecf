import { type Flow, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft } from '@/features/workorders/draft/changes'
import type { Draft } from '@/features/workorders/draft/drafts'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/products/actions'
import { productKey, toMaterialInput, withQuantities } from '@/features/workorders/products/lines'
import { selectMaterials } from '@/features/workorders/products/selectors'
import { translate } from '@/localisation/translate'

export function* workOrderProductsFlowWatcher(): Flow {
  yield* onRequest(actionCreators.updateProducts, handleUpdateProductsFlow)
  yield* onRequest(actionCreators.saveProducts, handleSaveProducts)
  yield* onRequest(actionCreators.deleteProducts, handleDeleteProductFlow)
}

const handleUpdateProductsFlow = (lines: readonly ProductLine[]): Flow => changeLines('choice', () => lines)

function* handleSaveProducts(): Flow {
  const shown = yield* select(selectMaterials)
  yield* changeLines('quantities', (lines) => withQuantities(lines, shown))
}

/** Changed quantities of the other lines go along. */
function* handleDeleteProductFlow(products: readonly OfferedProduct[]): Flow {
  const shown = yield* select(selectMaterials)
  const keys = products.map(productKey)
  const without = (lines: readonly ProductLine[]) => lines.filter((line) => !keys.includes(productKey(line)))
  yield* keepEmptiedCard('materials', without(shown).length)
  yield* changeLines(keys.join(), (lines) => withQuantities(without(lines), shown))
}

/** Sends quantities that stand only in the editor so far. For a draft with nothing else under way. */
export function* saveChangedQuantities({ id, saved: { materials = [] } }: Draft): Flow {
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  const shown = withQuantities(materials, yield* select(selectMaterials))
  if (shown.some(({ quantity }, place) => quantity !== materials[place]?.quantity)) yield* handleSaveProducts()
}

const changeLines = (topic: string, change: (lines: readonly ProductLine[]) => readonly ProductLine[]): Flow =>
  changeDraft({
    label: translate('work_orders.products'),
    topic: `materials:${topic}`,
    apply: ({ materials = [] }) => ({ materials: change(materials) }),
    fields: ({ materials = [] }) => ({ materials: materials.map(toMaterialInput) }),
  })

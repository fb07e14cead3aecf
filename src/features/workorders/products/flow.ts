import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { changeDraft, deliver, getOpenId } from '@/features/workorders/draft/changes'
import { keepEmptiedCard } from '@/features/workorders/draft/flow'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/products/actions'
import { productKey } from '@/features/workorders/products/lines'
import { selectMaterials } from '@/features/workorders/products/selectors'
import { translate } from '@/localisation/translate'

export function* workOrderProductsFlowWatcher(): Flow {
  yield* onRequest(actionCreators.updateProducts, changeLines)
  yield* onEvery(actionCreators.updateProduct, ({ payload }) => showQuantity(payload))
  yield* onRequest(actionCreators.saveProducts, handleSaveProducts)
  yield* onRequest(actionCreators.deleteProducts, handleDeleteProductFlow)
}

const changeLines = (materials: readonly ProductLine[]): Flow =>
  changeDraft({ label: translate('work_orders.products'), values: { materials } })

function* showQuantity({ quantity, ...product }: ProductLine): Flow {
  const materials = (yield* select(selectMaterials)).map((line) =>
    productKey(line) === productKey(product) ? { ...line, quantity } : line,
  )
  yield* put(draft.setValues({ id: yield* getOpenId(), values: { materials } }))
}

function* handleSaveProducts(): Flow {
  yield* deliver(yield* getOpenId(), ['materials'], translate('work_orders.products'))
}

/** Changed quantities of the other lines go along. */
function* handleDeleteProductFlow(products: readonly OfferedProduct[]): Flow {
  const keys = products.map(productKey)
  const lines = (yield* select(selectMaterials)).filter((line) => !keys.includes(productKey(line)))
  yield* keepEmptiedCard('materials', lines.length)
  yield* changeLines(lines)
}

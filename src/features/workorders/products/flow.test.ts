import { openEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { actionCreators } from '@/features/workorders/products/actions'
import { createSingleUseProduct } from '@/features/workorders/products/lines'
import { selectMaterials, selectProductList } from '@/features/workorders/products/selectors'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

const price = { amount: 2, currency: 'EUR' }
/**
 * Without an id the line has no product behind it, which is how a line for single use looks.
 */
const pipe = (id: string | null) => ({
  product: id ? ({ type: 'product', id } as const) : null,
  name: 'Pipe',
  quantity: 1,
})

/** Four lines of one name: two of one product, one whose product is gone, and one for single use. */
async function openPipes() {
  // The tests pick lines by these places: 0 and 1 share a product, 2 points to a product that
  // isn't among the records, and 3 has none. All start with quantity 1 and the same name, so a
  // mix-up shows in the numbers.
  const materials = [pipe('p'), pipe('p'), pipe('gone'), pipe(null)]
  const editor = await openEditor({ materials }, { product: [{ id: 'p', name: 'Pipe' }] })
  // Reads the store anew at every call, so a line taken after a change already has its new
  // quantity.
  const line = (place: number) => selectMaterials(editor.getState())[place]!
  return { editor, line, quantities: () => selectMaterials(editor.getState()).map(({ quantity }) => quantity) }
}

test('lines of one name are changed and removed one at a time; quantities wait for the next save', async () => {
  const { editor, line, quantities } = await openPipes()
  // Changes one of the twins and the single-use line. Neither the name nor the product id is
  // enough to tell place 1 from place 0.
  await editor.act(
    actionCreators.updateProduct({ ...line(1), quantity: 5 }),
    actionCreators.updateProduct({ ...line(3), quantity: 7 }),
  )
  // Places 0 and 2 keep their 1, and so far the service has heard nothing.
  expect(quantities()).toEqual([1, 5, 1, 7])
  expect(updates()).toEqual([])

  await editor.act(actionCreators.deleteProducts.request([line(2)]))
  const materials = [
    { product_id: 'p', name: 'Pipe', quantity: 1 },
    { product_id: 'p', name: 'Pipe', quantity: 5 },
    { name: 'Pipe', quantity: 7 },
  ]
  expect(updates()).toEqual([{ id: 'w', materials }])
})

test('refused quantities go back, and "Retry" still knows them', async () => {
  const { editor, line, quantities } = await openPipes()
  service.answers['workOrders.update'] = () => refuse()
  // The save follows in the same run, so the 3 is already in the draft when the lines are
  // collected for sending.
  await editor.act(actionCreators.updateProduct({ ...line(0), quantity: 3 }), actionCreators.saveProducts.request())
  // After the refusal the first line is back at 1, the last quantity that the service knew.
  expect(quantities()).toEqual([1, 1, 1, 1])
  // From here on the service accepts. The 3 is no longer on screen, so it has to come from the
  // failed request.
  service.answers['workOrders.update'] = () => ({})
  await editor.retry()
  expect(quantities()).toEqual([3, 1, 1, 1])
})

test('finalizing first sends quantities that stand only in the editor', async () => {
  const { editor, line } = await openPipes()
  // No save is asked for here: finalizing itself has to notice that the 3 was never sent.
  await editor.act(actionCreators.updateProduct({ ...line(0), quantity: 3 }), workOrders.finalizeWorkOrder.request())
  // Looks at the last three requests and leaves out what opening the editor asked for. The update
  // must stand before the finalizing, or the work order would be closed with the old quantity.
  expect(service.asked.slice(-3).map(([name]) => name)).toEqual([
    'workOrders.update',
    'workOrders.finalize',
    'workOrders.info',
  ])
})

test('a choice takes the place of all lines, and a single-use product stays on offer without one', async () => {
  const editor = await openEditor({ materials: [{ ...pipe(null), name: 'washer' }] })
  const glue = createSingleUseProduct('Glue', price)
  // Has the `code` and `description` of a product as the list offers it. The expected update below
  // contains neither.
  const picked = { id: 'v', name: 'Valve', code: 'V1', description: 'Brass', selling_price: price, quantity: 2 }
  await editor.act(actionCreators.addSingleUseProduct(glue), actionCreators.updateProducts.request([picked, glue]))
  const materials = [
    { product_id: 'v', name: 'Valve', selling_price: price, quantity: 2 },
    { name: 'Glue', unit_price: price, quantity: 1 },
  ]
  expect(updates()).toEqual([{ id: 'w', materials }])
  expect(selectProductList(editor.getState()).map(({ name }) => name)).toEqual(['Glue', 'washer'])
})

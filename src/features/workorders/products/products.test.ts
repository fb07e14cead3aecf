/*
 * Drives the material lines of a work order through the editor's flows and reducers, and compares
 * what the state then holds with the writes that reached the made-up service. A test opens a
 * draft, hands its actions to `act`, which dispatches them in order and waits for the work that
 * they start, and then reads `updates()`. An answer set on `service` holds for the calls after it,
 * so it has to be in place before the action that needs it.
 */
import { hold, makeWorkOrder, openEditor, startEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { screenIsOutdated } from '@/core/navigation/events'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectSections } from '@/features/workorders/editor/selectors'
import { actionCreators } from '@/features/workorders/products/actions'
import { createSingleUseProduct } from '@/features/workorders/products/lines'
import { selectMaterials, selectMaterialsInfo, selectProductList } from '@/features/workorders/products/selectors'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

const price = { amount: 2, currency: 'EUR' }
/**
 * With null the line has no product to be known by, so reading it into the draft gives it a
 * made-up key.
 */
const pipe = (id: string | null) => ({
  product: id ? ({ type: 'product', id } as const) : null,
  name: 'Pipe',
  quantity: 1,
})

/** Four lines of one name: two of one product, one whose product is gone, and one for single use. */
async function openPipes(editor = startEditor()) {
  // The shared name makes keys matter: the first line is known by its id `p`, the second would be
  // too and so gets a key of its own, and the last has nothing but a made-up key.
  const materials = [pipe('p'), pipe('p'), pipe('gone'), pipe(null)]
  await editor.open(makeWorkOrder('w', { materials }), { product: [{ id: 'p', name: 'Pipe' }] })
  // Reads the state anew at each call, so after a removal the same place may mean another line.
  const line = (place: number) => selectMaterials(editor.getState())[place]!
  return { editor, line, quantities: () => selectMaterials(editor.getState()).map(({ quantity }) => quantity) }
}

test('lines of one name are changed and removed one at a time; quantities wait for the next save', async () => {
  const { editor, line, quantities } = await openPipes()
  // Both lines are looked up before the first action is dispatched, so neither lookup sees the
  // other's change.
  await editor.act(
    actionCreators.updateProduct({ ...line(1), quantity: 5 }),
    actionCreators.updateProduct({ ...line(3), quantity: 7 }),
  )
  expect(quantities()).toEqual([1, 5, 1, 7])
  expect(updates()).toEqual([])

  // A removal writes the whole list that is left, which is how the 5 and the 7 get sent without a
  // save of their own.
  await editor.act(actionCreators.deleteProducts.request({ products: [line(2)] }))
  const materials = [
    { product_id: 'p', name: 'Pipe', quantity: 1 },
    { product_id: 'p', name: 'Pipe', quantity: 5 },
    { name: 'Pipe', quantity: 7 },
  ]
  expect(updates()).toEqual([{ id: 'w', materials }])
})

test('quantities that failed outlast a reload, in which the lines get new keys', async () => {
  const { editor, line, quantities } = await openPipes()
  service.answers['workOrders.update'] = () => refuse()
  await editor.act(actionCreators.updateProduct({ ...line(3), quantity: 25 }), actionCreators.saveProducts.request({}))
  // Opening again makes the service hold four lines of quantity 1, and reading them makes new
  // keys. The 25 can therefore not be found again by key; it has to be carried over by what the
  // line says.
  await openPipes(editor)
  expect(quantities()).toEqual([1, 1, 1, 25])
  service.answers['workOrders.update'] = () => ({})
  await editor.retry()
  // Looks at the latest update and at its quantities alone, since `toMatchObject` passes over the
  // names and product ids.
  expect(updates().at(-1)).toMatchObject({ materials: [1, 1, 1, 25].map((quantity) => ({ quantity })) })
})

test('without a line there is a card only while it is being edited', async () => {
  const { editor } = await openPipes()
  const cards = () => selectSections(editor.getState())
  await editor.act(actionCreators.deleteProducts.request({ products: selectMaterials(editor.getState()) }))
  expect(cards()).toEqual(['materials'])
  // "Done" also sends the quantities.
  await editor.act(draft.setEditingSection(), actionCreators.saveProducts.request({}))
  expect(cards()).toEqual([])
  // Choosing nothing must not bring the card back either.
  await editor.act(actionCreators.updateProducts.request({ materials: [] }))
  expect(cards()).toEqual([])
})

test('a quantity of 0 does not go along with the removal of another line', async () => {
  const { editor, line } = await openPipes()
  // The zero is in the draft before the removal starts. Of four lines one is removed and one is
  // filtered out by `write`, which leaves two to send.
  await editor.act(
    actionCreators.updateProduct({ ...line(0), quantity: 0 }),
    actionCreators.deleteProducts.request({ products: [line(1)] }),
  )
  // `toMatchObject` still compares the length of arrays, so a third line or a second update would
  // fail here.
  expect(updates()).toMatchObject([{ materials: [{ quantity: 1 }, { quantity: 1 }] }])
})

test('finalizing first sends quantities that stand only in the editor', async () => {
  const { editor, line } = await openPipes()
  await editor.act(
    actionCreators.updateProduct({ ...line(0), quantity: 3 }),
    workOrders.finalizeWorkOrder.request({ id: 'w' }),
  )
  const writes = service.asked.filter(([name]) => /update|finalize/.test(name))
  // An empty object matches whatever line stands there, so this checks for four lines of which the
  // first has the new quantity. Readings were filtered out above, which lets the first and last
  // entry prove the order.
  expect(writes.at(0)).toMatchObject(['workOrders.update', { materials: [{ quantity: 3 }, {}, {}, {}] }])
  expect(writes.at(-1)?.[0]).toBe('workOrders.finalize')
})

test('a choice takes the place of all lines, and a single-use product stays on offer without one', async () => {
  const editor = await openEditor({ materials: [{ ...pipe(null), name: 'washer' }] })
  const glue = createSingleUseProduct('Glue', price)
  // It has a `selling_price` but no `unit_price`, as a product from the library does before it
  // becomes a line.
  const picked = { id: 'v', name: 'Valve', code: 'V1', description: 'Brass', selling_price: price, quantity: 2 }
  await editor.act(
    actionCreators.addSingleUseProduct(glue),
    actionCreators.updateProducts.request({ materials: [picked, glue] }),
  )
  // The valve's price of 2 is copied to `unit_price` while `selling_price` goes along; `code`,
  // `description` and the key of the glue are left out of the input.
  const materials = [
    { product_id: 'v', name: 'Valve', selling_price: price, unit_price: price, quantity: 2 },
    { name: 'Glue', unit_price: price, quantity: 1 },
  ]
  expect(updates()).toEqual([{ id: 'w', materials }])
  // The washer is no longer a line, yet it is still on offer.
  expect(selectProductList(editor.getState()).map(({ name }) => name)).toEqual(['Glue', 'washer'])
})

test('a product that somebody else has added too is a line of its own, and a picked one keeps its price', async () => {
  const editor = await openEditor()
  const picked = { id: 'p', name: 'Pipe', selling_price: price, quantity: 1 }
  await editor.act(actionCreators.updateProducts.request({ materials: [picked] }))
  const known = { product: [{ id: 'p', name: 'Pipe', selling_price: { amount: 9, currency: 'EUR' } }] }
  // From here on the service answers with two lines of product `p`, one at the price of 2 and one
  // without a price, while the catalogue has gone up to 9.
  hold(makeWorkOrder('w', { materials: [{ ...pipe('p'), unit_price: price }, pipe('p')] }), known)
  await editor.act(screenIsOutdated({ routeName: 'any' }))

  // The library record is laid over the line but has no `unit_price`, so the 2 survives next to a
  // `selling_price` of 9.
  const [first, second] = selectMaterialsInfo(editor.getState())
  expect(first).toMatchObject({ unit_price: price })
  // Both lines have the id `p`. Only the key that the second one got on reading keeps the removal
  // from taking the first as well.
  await editor.act(actionCreators.deleteProducts.request({ products: [second!] }))
  expect(updates().at(-1)).toMatchObject({ materials: [{ product_id: 'p', unit_price: price }] })
})

/*
 * Checks what becomes of a work order when the user finalizes, sends or deletes it, through the
 * editor and a test service. A test opens a draft, dispatches requests with `act`, and looks at
 * the calls, the errors of the open draft, the toasts and the records. Calls must be held, and
 * answers set, before the action that needs them. Two questions run through it: whether a
 * signature still belongs to what the draft says, and to which work order an outcome belongs.
 */
import {
  baseRoute,
  hold,
  holdCalls,
  makeWorkOrder,
  openEditor,
  startEditor,
  updates,
} from '@/features/workorders/testEditor'
import type { Action } from 'redux'
import { refuse, service } from '@/core/kit/testService'
import { screenIsOutdated } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { resetState } from '@/core/session/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectSigned, selectToSign } from '@/features/workorders/draft/selectors'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { selectErrors, selectFailedFinalize, selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import { actionCreators as departments } from '@/records/departments/actions'
import { makeCompany } from '@/records/kit/testStore'
import type { Department } from '@/records/types/account'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { isBeingDeletedSelectorFactory, selectWorkOrdersById } from '@/records/workOrders/selectors'

const { finalizeWorkOrder, sendWorkOrder, deleteDraftWorkOrder, updateDraftWorkOrder } = actionCreators

test('finalizing waits for the changes, happens once, and the record is read again', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  const finalize = finalizeWorkOrder.request({ id: 'w', signature: 'signed' })
  // The change is still without an answer when finalizing is asked for, twice in a row. Only one
  // call may come of it.
  await editor.act(header.setTitle.request({ title: 'A' }), finalize, finalize)
  expect(editor.screen()).toBe(ROUTES.MENU_WORK_ORDERS_PDF)
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])

  await update.accept()
  expect(service.fieldsOf('workOrders.finalize')).toEqual([{ id: 'w', signature: 'signed' }])
  expect(selectIsBuilding(editor.getState())).toBe(false)
  expect(selectErrors(editor.getState())).toBeUndefined()
  expect(selectWorkOrdersById(editor.getState()).get('w')?.state).toBe('finalized')
})

test('a signature for what somebody else has finalized meanwhile is no success, however often it is given', async () => {
  const editor = await openEditor()
  hold(makeWorkOrder('w', { state: 'finalized' }))
  // The second round makes sure that the first, failed try isn't taken for the one that made the
  // work order final.
  for (const signature of ['once', 'again']) {
    await editor.act(finalizeWorkOrder.request({ id: 'w', signature }))
    expect(selectErrors(editor.getState())).toMatchObject({
      body: { errors: [{ title: expect.stringMatching(/already/) }] },
    })
  }
})

test('a change that has failed is sent again at every try to finalize, and keeps the draft a draft', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  await editor.act(updateDraftWorkOrder.request({ document_template_id: 'a' }), finalizeWorkOrder.request({ id: 'w' }))
  // The first answer is for the change itself, the second for its new try by finalizing. The next
  // request to finalize makes it three.
  await update.refuse()
  await update.refuse()
  expect(selectErrors(editor.getState())).not.toBeUndefined()
  await editor.act(finalizeWorkOrder.request({ id: 'w' }))
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  await update.accept()
  expect(updates()).toEqual(Array(3).fill({ id: 'w', document_template_id: 'a' }))
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(1)
  // The draft is open, so the failure shows in its errors and not as a toast.
  expect(editor.toasts()).toEqual([])
})

const changed = 'Somebody else has changed the work order. Check it first.'
const bolt = (quantity: number, price: number, id: string | null = 'bolt') => ({
  product: id ? ({ type: 'product', id } as const) : null,
  name: 'Bolt',
  quantity,
  unit_price: { amount: price, currency: 'EUR' },
})
const work = { started_at: '2020-10-05T10:00:00+00:00', duration: 60, users: [] }
const known = { product: [{ id: 'bolt' }] }

// Each row gives what differs in the order on the service and what differs in its customer: the
// name is in the company's own record, so the first row leaves the order as it was.
test.each<[string, Partial<WorkOrder>, { name?: string }]>([
  ['a customer’s name', {}, { name: 'Theirs' }],
  ['a description', { description: 'Theirs' }, {}],
  ['a price', { materials: [bolt(1, 9000)] }, {}],
  ['hours', { time: [work, work] }, {}],
  ['a place', { location: { addressee: 'Theirs' } }, {}],
  ['a phase', { milestone: { type: 'milestone', id: 'theirs' } }, {}],
  ['a picture', { images: [{ id: 'theirs', location: 'theirs' }] }, {}],
])(
  'a signature never finalizes %s that somebody else has written: it is shown first',
  async (_what, theirs, customer) => {
    const order = makeWorkOrder('w', { time: [work], materials: [bolt(1, 100)] })
    const editor = startEditor()
    await editor.open(order, { ...known, company: [makeCompany('acme')] })
    // The service now has their version while the editor still shows ours, so the signature is
    // made for something that is no longer there.
    hold({ ...order, ...theirs }, { ...known, company: [makeCompany('acme', customer)] })
    await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'for ours' }))
    expect(selectErrors(editor.getState())).toMatchObject({ body: { errors: [{ title: changed }] } })
    expect(selectSigned(editor.getState(), 'w')).toBeUndefined()
    expect(updates()).toEqual([])

    // Takes what the editor shows now as what is being signed. That includes their change by this
    // time, so the next request matches the service.
    await editor.act(draft.sign({ id: 'w', signed: selectToSign(editor.getState(), 'w') }))
    await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'for theirs' }))
    expect(service.fieldsOf('workOrders.finalize')).toEqual([{ id: 'w', signature: 'for theirs' }])
  },
)

test('a signature stays good while the draft says what it was made for, whatever is opened', async () => {
  const order = makeWorkOrder('w', { time: [work], materials: [bolt(1, 100)] })
  const editor = startEditor()
  editor.dispatch(departments.fetchDepartments.success([{ id: 'first', status: 'active' } as Department]))
  await editor.open(order, known)
  // Opening writes the department into the order. The signature is made after that, and the
  // version held further down has the same department.
  expect(updates()).toEqual([{ id: 'w', department_id: 'first' }])
  service.answers['workOrders.finalize'] = () => refuse()
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'signed' }), draft.clearStore())
  await editor.open(makeWorkOrder('other'))
  // The product has left the catalogue.
  hold({ ...order, department: { type: 'department', id: 'first' } })
  await editor.act(draft.clearStore(), actionCreators.showDraftWorkOrderRequest({ id: 'w', baseRoute }))
  expect(editor.toasts()).toEqual([expect.stringMatching(/was not finalised/)])

  service.answers['workOrders.finalize'] = () => ({})
  // The request gives only an id: the signature has to come from the try that failed before.
  await editor.act(draft.clearStore(), actionCreators.finalizeWorkOrderFromOverviewRequest('w'))
  expect(service.fieldsOf('workOrders.finalize').at(-1)).toEqual({ id: 'w', signature: 'signed' })
})

describe('with two work orders under way', () => {
  const signed = (id: string) => ({ id, signature: `of ${id}` })
  // Leaves 'w' with its call still open and starts the same for 'other', which stays on screen.
  // The calls are answered in the order they were made, so the first answer is for 'w' and the
  // second for 'other'.
  async function startBoth(call: string, request: (id: string) => Action) {
    const editor = await openEditor({ title: 'Attic' })
    const held = holdCalls(call)
    await editor.act(request('w'))
    await editor.act(draft.clearStore())
    await editor.open(makeWorkOrder('other'))
    await editor.act(request('other'))
    return { editor, held }
  }
  const signBoth = () => startBoth('workOrders.finalize', (id) => finalizeWorkOrder.request(signed(id)))

  test('each failure keeps its own signature', async () => {
    const { editor, held } = await signBoth()
    await held.refuse('Closed')
    expect(selectIsBuilding(editor.getState())).toBe(true)
    await held.refuse()
    // The open draft has the failure in its own state, while 'w', no longer on screen, gets a
    // toast with its title.
    expect(selectFailedFinalize(editor.getState())).toEqual(signed('other'))
    expect(editor.toasts()).toEqual(['Work order ‘Attic’ was not finalised. Closed'])
    await editor.retry()
    expect(service.fieldsOf('workOrders.finalize').at(-1)).toEqual(signed('w'))
  })

  test('the success of the first is not that of the second', async () => {
    const { editor, held } = await signBoth()
    await held.accept()
    expect(selectIsBuilding(editor.getState())).toBe(true)
    await held.refuse()
    expect(selectFailedFinalize(editor.getState())).toEqual(signed('other'))
  })

  // 'w' fails and 'other' succeeds, so one offer is left. With a new title the draft no longer
  // says what was signed, and the offer goes.
  test('a signature is no longer offered when its draft has been changed', async () => {
    const { editor, held } = await signBoth()
    await held.refuse()
    await held.accept()
    await editor.open(makeWorkOrder('w', { title: 'Attic' }))
    expect(editor.toasts()).toHaveLength(1)
    await editor.act(header.setTitle.request({ title: 'Cellar' }))
    expect(editor.toasts()).toEqual([])
  })

  test('each failure to send is told', async () => {
    const { editor, held } = await startBoth('workOrders.send', (id) => sendWorkOrder.request({ id }))
    await held.refuse('Full')
    // 'w' is not on screen, so its failure may not turn up as an error of 'other'.
    expect(selectErrors(editor.getState())).toBeUndefined()
    await held.refuse()
    expect(selectErrors(editor.getState())).not.toBeUndefined()
    expect(editor.toasts()).toEqual(['Work order ‘Attic’ was not sent. Full'])
  })
})

test('a logout ends the finalizing, which is then no success', async () => {
  const editor = await openEditor()
  // Never answered, so only the logout can end it.
  holdCalls('workOrders.finalize')
  const outcome = editor.ask(finalizeWorkOrder, { id: 'w' })
  await editor.act(resetState())
  expect(await outcome).toBe('failed')
})

/**
 * A new response each time, as the body of one can be read only once.
 */
const lostAnswer = () => new Response('', { status: 504 })

// The record decides: finalized means success, a draft means failure, and when it can't be read
// either, the toast leaves the outcome open.
test.each([
  ['finalized', undefined],
  ['draft', 'was not finalised'],
  [undefined, 'may have been finalised'],
] as const)('when the answer to finalizing is lost, the work order tells: %s', async (state, told) => {
  const editor = await openEditor({ title: 'Attic' })
  // The answers about the record change only once finalizing has been called, so that reads before
  // it still succeed.
  service.answers['workOrders.finalize'] = () => {
    service.answers['workOrders.info'] = () =>
      state ? { data: makeWorkOrder('w', { title: 'Attic', state }) } : lostAnswer()
    return lostAnswer()
  }
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'signed' }))
  expect(selectErrors(editor.getState()) !== undefined).toBe(told !== undefined)
  // While the draft is open its errors tell the failure; the toast comes when it is left.
  await editor.act(draft.clearStore())
  expect(editor.toasts()).toEqual(told ? [expect.stringContaining(told)] : [])
})

test('what an unanswered try has finalized can still be opened by "Retry" when the user has been away', async () => {
  const editor = await openEditor({ title: 'Attic' })
  service.answers['workOrders.finalize'] = lostAnswer
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'signed' }))
  hold(makeWorkOrder('w', { title: 'Attic', state: 'finalized' }))
  await editor.act(screenIsOutdated({ routeName: 'any' }))
  const failed = selectFailedFinalize(editor.getState())
  expect(failed).toBeDefined()
  // The same id and signature as before. The final record says what was signed, so this counts as
  // the success of the earlier try.
  if (failed) await editor.act(finalizeWorkOrder.request({ ...failed }))
  expect(selectErrors(editor.getState())).toBeUndefined()
})

test('a document that somebody else has made is not taken for that of a try without an answer', async () => {
  const editor = await openEditor({ title: 'Attic' })
  service.answers['workOrders.finalize'] = lostAnswer
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'signed' }))
  // Only the description differs from what was signed, and that is enough to tell that this
  // document isn't ours.
  hold(makeWorkOrder('w', { title: 'Attic', description: 'Theirs', state: 'finalized' }))
  await editor.act(finalizeWorkOrder.request({ id: 'w', signature: 'signed' }))
  expect(selectErrors(editor.getState())).toMatchObject({
    body: { errors: [{ title: 'The work order was already finalised.' }] },
  })
})

test('two deletions each run to their own end', async () => {
  const editor = await openEditor()
  await editor.open(makeWorkOrder('other'))
  const remove = holdCalls('workOrders.delete')
  const beingDeleted = () => ['w', 'other'].filter((id) => isBeingDeletedSelectorFactory(id)(editor.getState()))
  // Both calls are open at once, and the refusal is for 'w': it is free again while 'other' is
  // still being deleted, and only 'other' leaves the records.
  await editor.act(deleteDraftWorkOrder.request({ id: 'w' }), deleteDraftWorkOrder.request({ id: 'other' }))
  await remove.refuse('In use')
  expect(beingDeleted()).toEqual(['other'])
  await remove.accept()
  expect([...selectWorkOrdersById(editor.getState()).keys()]).toEqual(['w'])
  expect(editor.toasts()).toEqual(['In use'])
})

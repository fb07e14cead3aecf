/*
 * Drives a work order's editor through actions and checks what comes out: the calls that reached
 * the test service, the current screen, the toasts and the selectors. Entries in `service.answers`
 * decide what a call returns from then on, so each must be in place before the act that triggers
 * the call. `holdCalls` leaves calls open until `accept` or `refuse`, which lets a test look at
 * the state in between. The tests go from finalizing through the choice of layout and sending to
 * deletion.
 */
import { holdCalls, makeWorkOrder, openEditor, updates } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { screenWillAppear, screenWillDisappear } from '@/core/navigation/events'
import { ROUTES } from '@/core/navigation/routes'
import { logout } from '@/core/session/actions'
import { selectCurrentDocumentTemplate } from '@/features/workorders/documentTemplates/selectors'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { selectErrors, selectIsBuilding, selectIsSending } from '@/features/workorders/lifecycle/selectors'
import { actionCreators } from '@/records/workOrders/actions'
import { isBeingDeletedSelectorFactory, selectWorkOrdersById } from '@/records/workOrders/selectors'

const { finalizeWorkOrder, sendWorkOrder, deleteDraftWorkOrder, updateDraftWorkOrder } = actionCreators

// The title's update is held, so finalizing has something to wait for. The request names no id,
// yet the call must carry that of the open order, `w`.
test('finalizing waits for the changes, happens once, and the record is read again', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  service.answers['workOrders.info'] = () => ({ data: makeWorkOrder('w', { state: 'finalized' }) })
  const finalize = finalizeWorkOrder.request({ signature: 'signed' })
  // The same request goes in twice. The second waits for the draft's turn and then finds the draft
  // finalized, so one call is expected.
  await editor.act(header.setTitle.request('A'), finalize, finalize)
  expect(editor.screen()).toBe(ROUTES.MENU_WORK_ORDERS_PDF)
  // The document is on show already, but nothing may become final before the update has its
  // answer.
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])

  await update.accept()
  expect(service.fieldsOf('workOrders.finalize')).toEqual([{ id: 'w', signature: 'signed' }])
  expect(selectIsBuilding(editor.getState())).toBe(false)
  expect(selectErrors(editor.getState())).toBeNull()
  expect(selectWorkOrdersById(editor.getState()).get('w')?.state).toBe('finalized')
})

test('a change that is refused meanwhile keeps the draft a draft, also at a second press', async () => {
  const editor = await openEditor()
  const update = holdCalls('workOrders.update')
  await editor.act(header.setTitle.request('A'), finalizeWorkOrder.request(), finalizeWorkOrder.request())
  await update.refuse()
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  expect(selectErrors(editor.getState())).not.toBeNull()
})

describe('the document holds what the editor showed', () => {
  // Stands for the user moving on from the editor's feed.
  const goOn = screenWillDisappear({ routeName: ROUTES.MENU_WORK_ORDERS_FEED })
  const finalized = () => service.fieldsOf('workOrders.finalize').length > 0

  test('a change that fails while the customer signs is sent again, at every try to finalize', async () => {
    const editor = await openEditor()
    const update = holdCalls('workOrders.update')
    await editor.act(header.setTitle.request('A'), goOn)
    await update.refuse()
    await editor.act(finalizeWorkOrder.request())
    await update.refuse()
    expect(selectErrors(editor.getState())).not.toBeNull()
    await editor.act(finalizeWorkOrder.request())
    expect(finalized()).toBe(false)
    await update.accept()
    // The title goes out once for the edit and once for each of the two tries: two refusals, then
    // the accepted one.
    expect(updates()).toEqual(Array(3).fill({ id: 'w', title: 'A' }))
    expect(finalized()).toBe(true)
    // The failure was told on the document's screen, and the second press ends the wait in
    // `keepForRetry` before it gets to offer a toast.
    expect(editor.toasts()).toEqual([])
  })

  test('what the user saw being taken back stays off it, and is no longer offered', async () => {
    const editor = await openEditor()
    service.answers['workOrders.update'] = () => refuse()
    await editor.act(header.setTitle.request('A'))
    await editor.act(goOn, updateDraftWorkOrder.request({ document_template_id: 'a' }))
    await editor.act(finalizeWorkOrder.request())
    // Updates are still being refused here. Were the title or the layout sent again, there would
    // be a third update and finalizing would fail.
    expect(updates()).toHaveLength(2)
    expect(finalized()).toBe(true)
    expect(editor.toasts()).toEqual([])
  })

  test('an update without an answer, which may have arrived, is undone unless a later one has replaced it', async () => {
    const editor = await openEditor({ title: 'Old' })
    // A gateway timeout is no refusal: the service may have stored the change all the same.
    service.answers['workOrders.update'] = () => new Response('', { status: 504 })
    await editor.act(header.setTitle.request('A'), updateDraftWorkOrder.request({ description: 'Lost' }))
    service.answers['workOrders.update'] = () => ({})
    await editor.act(header.setTitle.request('B'), goOn)
    await editor.act(finalizeWorkOrder.request())
    // Past the first three updates only the undoing of `Lost` remains. The title needs none, since
    // `B` has overwritten `A` whether or not that arrived.
    expect(updates().slice(3)).toEqual([{ id: 'w', description: null }])
    expect(finalized()).toBe(true)
  })
})

test('a logout ends the finalizing, which is then no success', async () => {
  const editor = await openEditor()
  // This call never gets an answer, so only the logout can settle the outcome.
  holdCalls('workOrders.finalize')
  const outcome = editor.ask(finalizeWorkOrder, undefined)
  await editor.act(logout())
  expect(await outcome).toBe('failed')
})

test('a refused layout gives way to the one before', async () => {
  const editor = await openEditor({ department: { type: 'department', id: 'd' } })
  service.answers['documentTemplates.list'] = () => ({ data: ['a', 'b'].map((id) => ({ id, name: id })) })
  await editor.act(screenWillAppear({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE }))
  await editor.act(updateDraftWorkOrder.request({ document_template_id: 'a' }))
  // Refusals start between the two choices: `a` is accepted, `b` is not, and the selection falls
  // back to `a`.
  service.answers['workOrders.update'] = () => refuse()
  await editor.act(updateDraftWorkOrder.request({ document_template_id: 'b' }))
  expect(selectCurrentDocumentTemplate(editor.getState())?.id).toBe('a')
})

describe('sending', () => {
  // The clock is faked for the delay while sending. The three exceptions stay real, so that work
  // queued through them still runs while the clock stands still.
  beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }))
  afterEach(() => jest.useRealTimers())

  test('shows for a second, and ends on the dashboard with an empty editor', async () => {
    const editor = await openEditor()
    await editor.act(sendWorkOrder.request({ id: 'w', mail_template_id: 't' }))
    // One millisecond short of `SHORTEST_SENDING`, the order must still show as being sent,
    // however fast the answer was.
    await jest.advanceTimersByTimeAsync(999)
    expect(selectIsSending(editor.getState())).toBe(true)
    await jest.advanceTimersByTimeAsync(1)
    await editor.act()
    expect(service.fieldsOf('workOrders.send')).toEqual([{ id: 'w', mail_template_id: 't' }])
    expect([editor.screen(), ...editor.toasts()]).toEqual([ROUTES.TABS_DASHBOARD, 'Work order sent'])
    expect(editor.feed().workOrderId).toBeUndefined()
  })

  // No time is advanced here: a failed call ends the `all` in `handleSendWorkOrder` without
  // waiting for the delay.
  test('fails at once, and its error is gone when the next document opens', async () => {
    const editor = await openEditor()
    service.answers['workOrders.send'] = () => refuse()
    await editor.act(sendWorkOrder.request({ id: 'w' }))
    expect(selectErrors(editor.getState())).not.toBeNull()
    await editor.act(actionCreators.showFinalizedWorkOrder({ id: 'other' }))
    expect(selectErrors(editor.getState())).toBeNull()
  })

  test.each([
    ['accept', 'Work order sent'],
    ['refuse', 'Work order: Refused'],
  ] as const)('after the user has left, to %s it gives a toast and nothing else', async (answer, toast) => {
    const editor = await openEditor()
    const send = holdCalls('workOrders.send')
    // The store is cleared right after the request, so the answer comes when the user is no longer
    // looking at this order.
    await editor.act(sendWorkOrder.request({ id: 'w' }), draft.clearStore())
    await editor.open(makeWorkOrder('other'))
    // Uses up the minimum delay, which leaves the held answer as the only thing to wait for.
    await jest.advanceTimersByTimeAsync(1000)
    await send[answer]()
    expect([editor.screen(), ...editor.toasts()]).toEqual([ROUTES.MENU_WORK_ORDERS_FEED, toast])
    // Success clears the editor only while the sending is watched. Otherwise it would close the
    // order opened since.
    expect(editor.feed().workOrderId).toBe('other')
    expect(selectErrors(editor.getState())).toBeNull()
  })
})

test('two deletions each run to their own end', async () => {
  const editor = await openEditor()
  await editor.open(makeWorkOrder('other'))
  const remove = holdCalls('workOrders.delete')
  const beingDeleted = () => ['w', 'other'].filter((id) => isBeingDeletedSelectorFactory(id)(editor.getState()))
  await editor.act(deleteDraftWorkOrder.request({ id: 'w' }), deleteDraftWorkOrder.request({ id: 'other' }))
  // Answers the call for `w`, the first one made. The one for `other` stays open and must still
  // count as being deleted.
  await remove.refuse('In use')
  expect(beingDeleted()).toEqual(['other'])
  await remove.accept()
  // The refused `w` stays in the records, and only `other` is gone.
  expect([...selectWorkOrdersById(editor.getState()).keys()]).toEqual(['w'])
  expect(editor.toasts()).toEqual(['In use'])
})

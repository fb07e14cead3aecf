/*
 * Plays the sending of a work order through an opened editor, with a service whose answers each
 * test sets and a clock that it moves by hand. Each test dispatches the request, lets time pass,
 * then compares toasts, screen, error state or the number of mails with what is expected.
 * Dispatching `clearStore` along with the request plays a user who has left, which turns errors
 * into toasts.
 */
import { holdCalls, makeWorkOrder, openEditor } from '@/features/workorders/testEditor'
import { refuse, service } from '@/core/kit/testService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectErrors } from '@/features/workorders/lifecycle/selectors'
import type { WorkOrderState } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'

const { sendWorkOrder } = actionCreators
/**
 * Unlike `refuse()`, this leaves open whether the mail went out, so the flow has to look up the
 * state.
 */
const lostAnswer = () => new Response('', { status: 504 })

// The three that stay real let pending asynchronous work finish while the clock stands still.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }))
afterEach(() => jest.useRealTimers())

test.each([
  [['dashboard'], ROUTES.TABS_DASHBOARD],
  [[], ROUTES.MENU_WORK_ORDERS_OVERVIEW],
])('shows for a second, and with the permissions %j ends on %s', async (permissions, home) => {
  const editor = await openEditor()
  await editor.act(users.fetchCurrentUser.success({ id: 'me', permissions } as never))
  await editor.act(sendWorkOrder.request({ id: 'w', mail_template_id: 't' }))
  // The service has answered by now, but success is held back until the full second is over.
  await jest.advanceTimersByTimeAsync(999)
  expect(editor.toasts()).toEqual([])
  await jest.advanceTimersByTimeAsync(1)
  await editor.act()
  expect(service.fieldsOf('workOrders.send')).toEqual([{ id: 'w', mail_template_id: 't' }])
  expect([editor.screen(), ...editor.toasts()]).toEqual([home, 'Work order sent'])
  expect(editor.feed().workOrderId).toBeUndefined()
})

test('fails at once, and its error is gone when the next document opens', async () => {
  const editor = await openEditor()
  service.answers['workOrders.send'] = () => refuse()
  await editor.act(sendWorkOrder.request({ id: 'w' }))
  expect(selectErrors(editor.getState())).not.toBeUndefined()
  // An error belongs to the document on show, so opening another one has to drop it.
  await editor.act(actionCreators.showFinalizedWorkOrder({ id: 'other' }))
  expect(selectErrors(editor.getState())).toBeUndefined()
})

const answerInfo = (state: WorkOrderState) => {
  service.answers['workOrders.info'] = () => ({ data: makeWorkOrder('w', { state }) })
}

test.each([
  ['finalized', 'was not sent', 2],
  ['sent', undefined, 1],
] as const)('without an answer the work order tells that it is %s', async (state, told, mails) => {
  const editor = await openEditor({ title: 'Attic' })
  answerInfo('finalized')
  // The look-up before the mail must still say finalized, or nothing would be sent. Only the one
  // after the lost answer sees `state`: "sent" settles it with one mail, "finalized" gives an
  // error whose retry sends the second.
  service.answers['workOrders.send'] = () => {
    answerInfo(state)
    return lostAnswer()
  }
  await editor.act(sendWorkOrder.request({ id: 'w' }), draft.clearStore())
  await jest.advanceTimersByTimeAsync(1000)
  expect(editor.toasts()).toEqual([told ? expect.stringContaining(told) : 'Attic – Work order sent'])
  if (told) await editor.retry()
  expect(service.fieldsOf('workOrders.send')).toHaveLength(mails)
})

test('what may have been sent is looked for, and not sent twice', async () => {
  const editor = await openEditor()
  answerInfo('finalized')
  // From the mail on, look-ups fail too, so the outcome stays unknown.
  service.answers['workOrders.send'] = () => {
    service.answers['workOrders.info'] = lostAnswer
    return lostAnswer()
  }
  await editor.act(sendWorkOrder.request({ id: 'w' }), draft.clearStore())
  // The first retry carries the doubt from the send, the second the doubt from a retry that failed
  // at its look-up. Neither may reach the send call.
  for (const _again of [1, 2]) {
    expect(editor.toasts().at(-1)).toContain('may have been sent')
    await editor.retry()
  }
  answerInfo('sent')
  await editor.retry()
  await jest.advanceTimersByTimeAsync(1000)
  expect(editor.toasts().at(-1)).toContain('Work order sent')
  expect(service.fieldsOf('workOrders.send')).toHaveLength(1)
})

test.each([
  ['accept', 'Attic – Work order sent'],
  ['refuse', 'Work order ‘Attic’ was not sent. Refused'],
] as const)('after the user has left, to %s it gives a toast and nothing else', async (answer, toast) => {
  const editor = await openEditor({ title: 'Attic' })
  const send = holdCalls('workOrders.send')
  await editor.act(sendWorkOrder.request({ id: 'w' }), draft.clearStore())
  await editor.open(makeWorkOrder('other'))
  // With the shortest duration over, only the held answer is still awaited.
  await jest.advanceTimersByTimeAsync(1000)
  await send[answer]()
  expect([editor.screen(), ...editor.toasts()]).toEqual([ROUTES.MENU_WORK_ORDERS_FEED, toast])
  expect(editor.feed().workOrderId).toBe('other')
  expect(selectErrors(editor.getState())).toBeUndefined()
})

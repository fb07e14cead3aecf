/*
 * Plays phone calls on a test app and checks what is offered for logging afterwards: a toast, a
 * question, a log screen that opens at once, or nothing. The controls from `start` dispatch what
 * the phone and the app state would report, and `ring` runs a whole call in the order press, dial,
 * hang up. Toasts are read from the store, questions from the mocked `showAlert`, and navigation
 * params from `opened`.
 */
import { startCalls } from '@/features/calls/testCalls'
import { actionCreators, type Callee } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import { refuse, service, settle } from '@/core/kit/testService'
import { leaveWritesBehind, noteWrite } from '@/core/kit/writes'
import { navigationRef } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { resetState, sessionEnded, sessionResumed } from '@/core/session/actions'
import { actionCreators as detail } from '@/features/calls/detail/actions'
import { actionCreators as log } from '@/features/calls/log/actions'
import { showAlert } from '@/platform/dialogs'
import { makeEvent } from '@/records/kit/testStore'

jest.mock('@/platform/dialogs', () => ({ showAlert: jest.fn() }))

const ann = { type: 'contact', id: '7' } as const
/**
 * Has the same id as `ann`, so that only a comparison which includes the type tells them apart.
 */
const mill = { type: 'company', id: '7' } as const
/**
 * Seconds outside 0 to 59 roll over: 3600 gives 11:00:00 and -5 gives 09:59:55.
 */
const at = (second: number) => new Date(Date.UTC(2021, 4, 4, 10, 0, second))

function start(inView: { name: string; params?: object } = { name: ROUTES.TABS_DASHBOARD }, modals: object[] = []) {
  jest.mocked(showAlert).mockClear()
  const { dispatch, getState, send, mayUse } = startCalls()
  const opened: unknown[] = []
  navigationRef.current = {
    isReady: () => true,
    getCurrentRoute: () => inView,
    getRootState: () => ({
      type: 'stack',
      index: 0,
      routeNames: [],
      routes: [{ key: 'main', name: 'main' }, ...modals],
    }),
    // Takes the params of a log that is opened as well as those set on one that is open already.
    // The latter hold just the two times.
    dispatch: ({ payload }: { payload: { params: object } }) => opened.push(payload.params),
  } as never
  const phone = {
    press: (customer: Callee | null) => dispatch(actionCreators.setCurrentCustomer(customer)),
    dial: (second: number) => dispatch(actionCreators.startCall({ startedAt: at(second) })),
    hangUp: (second: number) => dispatch(actionCreators.endCall({ endedAt: at(second) })),
    leave: () => dispatch(connection.handleAppStateChange('background')),
    comeBack: () => dispatch(connection.handleAppStateChange('active')),
  }
  // With null no button is pressed, as for a call that the app did not start. That differs from
  // `press(null)`, which clears the customer pressed before.
  function ring(customer: Callee | null, from: number, until: number) {
    if (customer) phone.press(customer)
    phone.dial(from)
    phone.hangUp(until)
  }
  // An offer is held back until the app is active, so each test begins in the foreground.
  phone.comeBack()
  const toasts = () => getState().toasts.get('toasts')
  return { ...phone, ring, dispatch, send, mayUse, opened, toasts, titles: () => toasts().map(({ title }) => title) }
}

// An end before the start counts as no time at all, so -5 reads like 0. 899 seconds, or 14 minutes
// and 59 seconds, are one short of the 900 that bring a question.
test.each([
  [-5, 'Call left unanswered.', false],
  [0, 'Call left unanswered.', false],
  [1, 'Call ended after 1 second.', true],
  [60, 'Call ended after 1 minute and 0 seconds.', true],
  [899, 'Call ended after 14 minutes and 59 seconds.', true],
])('a call of %d seconds gets a toast', (length, title, canBeLogged) => {
  const app = start()
  app.ring(ann, 0, length)
  expect(app.toasts()).toEqual([expect.objectContaining({ title, timeoutDuration: 10_000 })])
  expect(app.toasts()[0]?.customActionText).toBe(canBeLogged ? 'Log call' : undefined)
  expect(showAlert).not.toHaveBeenCalled()
})

test.each([
  [900, "You've called for 15 minutes and 0 seconds."],
  [3600, "You've called for 1 hour, 0 minutes and 0 seconds."],
])('a call of %d seconds gets a question', (length, message) => {
  const app = start()
  app.ring(ann, 0, length)
  const [alert] = jest.mocked(showAlert).mock.lastCall ?? []
  expect(alert).toMatchObject({ message, cancelable: false })
  alert?.buttons?.[1]?.onPress?.()
  expect(app.opened).toEqual([{ customer: ann, startedAt: at(0), endedAt: at(length) }])
  expect(app.toasts()).toEqual([])
})

test.each([0, 60, 900])('whoever may not log calls is offered none, of %d seconds neither', (length) => {
  const app = start()
  app.mayUse('companies')
  app.ring(ann, 0, length)
  expect(app.toasts()).toEqual([])
  expect(showAlert).not.toHaveBeenCalled()
})

test('calls that end in the background wait for the user, each with its own customer and times', () => {
  const app = start()
  app.leave()
  app.ring(ann, 0, 20)
  // Has no customer, since the end of the first call has reset the state at once, and so leaves no
  // toast.
  app.ring(null, 30, 40)
  app.ring(mill, 50, 55)
  expect(app.toasts()).toEqual([])
  app.comeBack()
  for (const { customAction } of app.toasts()) customAction?.()
  expect(app.opened).toEqual([
    { customer: ann, startedAt: at(0), endedAt: at(20) },
    { customer: mill, startedAt: at(50), endedAt: at(55) },
  ])
})

test.each([
  ['is back', sessionResumed(), ['Call ended after 9 seconds.']],
  ['is somebody else', resetState(), []],
])('a call that ends below the sign-in waits until the user %s', (_case, end, titles) => {
  const app = start()
  app.dispatch(sessionEnded())
  app.ring(ann, 0, 9)
  expect(app.toasts()).toEqual([])
  app.dispatch(end)
  expect(app.titles()).toEqual(titles)
})

test("a call without a known start doesn't borrow that of an earlier one", () => {
  const app = start()
  app.ring(null, 0, 20)
  app.press(ann)
  // No dial came before it, so the end stands in for the start and the length is 0. Had the start
  // of the first call stayed in the state, this would be a call of 500 seconds.
  app.hangUp(500)
  expect(app.titles()).toEqual(['Call left unanswered.'])
})

test('a call button that is pressed and cancelled during a call leaves it its customer', () => {
  const app = start()
  app.press(ann)
  // Dialling copies the pressed customer to `calledCustomer`, which the presses below leave alone.
  app.dial(0)
  app.press(mill)
  app.press(null)
  app.hangUp(9)
  app.toasts()[0]?.customAction?.()
  expect(app.opened).toMatchObject([{ customer: ann }])
})

test.each([
  [2_000, ['Call ended after 9 seconds.']],
  [60_000, []],
])('back from the dialer without a call, one that starts after %d ms gives %j', async (wait, titles) => {
  jest.useFakeTimers()
  const app = start()
  app.press(ann)
  app.leave()
  // Starts the ten seconds in which a call must begin: after 2 the customer is still there, after
  // 60 it has been cleared and the call belongs to nobody.
  app.comeBack()
  await jest.advanceTimersByTimeAsync(wait)
  app.dial(0)
  await jest.advanceTimersByTimeAsync(60_000)
  app.hangUp(9)
  // Before the expectation, so that its failure can't leave fake timers to the tests after it.
  jest.useRealTimers()
  expect(app.titles()).toEqual(titles)
})

const { fetchCallDetail } = detail

/**
 * A planned log names the call and not the customer, an unplanned one the customer and not the
 * call.
 */
const planned = { callId: 'event', startedAt: at(0), endedAt: at(30) }
const unplanned = { customer: ann, startedAt: at(0), endedAt: at(30) }
const noState = { completed: false, isUnread: false, isSaving: false }
const ringPlanned = { ...ann, callId: 'event' }

// The number is that of the toasts: 0 where the log opens by itself because the call is in view, 1
// where a toast leads to it. The route params are the same in each row, so the second shows that
// the screen's name counts too.
test.each([
  ['its button', ROUTES.MENU_CALLS_DETAIL, ringPlanned, {}, 0, planned],
  ['its button, and another screen since', ROUTES.MENU_MEETINGS_DETAIL, ringPlanned, {}, 1, planned],
  ['another button for its customer', ROUTES.MENU_CALLS_DETAIL, ann, {}, 1, unplanned],
  ['its button, and given to somebody else', ROUTES.MENU_CALLS_DETAIL, ringPlanned, { links: [mill] }, 1, unplanned],
  ['its button, when it is done', ROUTES.MENU_CALLS_DETAIL, ringPlanned, { completed: true }, 1, unplanned],
  ['its button, when it may be done', ROUTES.MENU_CALLS_DETAIL, ringPlanned, { isUnread: true }, 1, unplanned],
  ['its button, and a save of it on its way', ROUTES.MENU_CALLS_DETAIL, ringPlanned, { isSaving: true }, 0, planned],
])('a planned call that was rung by %s is logged once', async (_name, name, callee, state, toasts, log) => {
  const { links, completed, isUnread, isSaving } = { links: [ann], ...noState, ...state }
  const app = start({ name, params: { calendarEvent: { id: 'event' } } })
  service.answers['events.info'] = () => ({ data: makeEvent('event', { links }) })
  service.answers['calls.info'] = () => ({ data: { id: 'record', completed } })
  await app.send(fetchCallDetail.request({ id: 'event' }))
  // Set after the first load: the record is stored as not completed, yet its latest reading fails,
  // so the call no longer counts as still to do.
  if (isUnread) service.answers['calls.info'] = () => refuse()
  // Read again when the user comes back to the app, maybe just before the phone reports the end.
  app.dispatch(fetchCallDetail.request({ id: 'event' }))
  // Another call's late answer says nothing of this one.
  app.dispatch(fetchCallDetail.success(['other'], { id: 'other' }))
  const endWrite = noteWrite({ event_id: 'event' })
  if (isSaving) leaveWritesBehind()
  app.ring(callee, 0, 30)
  await settle()
  endWrite()
  expect(app.toasts()).toHaveLength(toasts)
  // Without a toast this does nothing, and the log must have opened already. Either way it is
  // opened exactly once.
  app.toasts()[0]?.customAction?.()
  expect(app.opened).toEqual([log])
})

describe('a planned call that is logged while talking', () => {
  async function startWithLog() {
    // Has no `startedAt`, or the flow would pass it over as a log that has its times.
    const log = { key: 'log', name: ROUTES.MODALS_CALL_LOG, params: { callId: 'event' } }
    const app = start({ name: ROUTES.MODALS_CALL_LOG }, [log])
    service.answers['events.info'] = () => ({ data: makeEvent('event', { links: [ann] }) })
    service.answers['calls.info'] = () => ({ data: { id: 'record', completed: false } })
    await app.send(fetchCallDetail.request({ id: 'event' }))
    return app
  }

  test.each([
    ['its customer', ann, [{ startedAt: at(0), endedAt: at(30) }], []],
    ['somebody else', mill, [], ['Call ended after 30 seconds.']],
  ])('with %s on the phone: the log takes the times of its own call, and another call is offered', async (...row) => {
    const [, customer, opened, titles] = row
    const app = await startWithLog()
    app.ring(customer, 0, 30)
    expect(app.opened).toEqual(opened)
    expect(app.titles()).toEqual(titles)
  })

  test('and saved by then, is not offered on hanging up', async () => {
    const app = await startWithLog()
    app.press(ann)
    app.dial(0)
    await app.send(log.completeCall.request({ event_id: 'event' }))
    // The stubbed navigation still lists the open log, which would be given the times if the phone
    // call were still known. So the save must have made the app forget it.
    app.hangUp(30)
    expect([app.opened, app.titles()]).toEqual([[], []])
  })
})

/*
 * Runs the invoice flows and reducers together in a real store against a fake service, to check
 * what the user ends up seeing after payments, bookings and fetches. Each test opens invoice 1
 * with start, changes what the service will answer, sends actions, and then reads the detail state
 * or the amount due. The answers are looked up by the name of the call, so replacing one changes
 * the calls that follow. The cases turn on order: a reply that comes late, gets lost or is
 * refused.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { endRuns } from '@/core/session/actions'
import { actionCreators } from '@/features/invoices/detail/actions'
import { watchInvoiceDetail } from '@/features/invoices/detail/flow'
import { invoiceDetailSelectorFactory } from '@/features/invoices/detail/selectors'
import { invoiceDetailReducer, untouched } from '@/features/invoices/detail/slice'
import { actionCreators as overviewActions } from '@/features/invoices/overview/actions'
import { watchInvoicesOverview } from '@/features/invoices/overview/flow'
import { lists } from '@/features/invoices/overview/selectors'
import { invoiceOverviewReducer } from '@/features/invoices/overview/slice'
import { selectInvoicesById } from '@/features/invoices/records/selectors'
import { invoiceModuleReducer } from '@/features/invoices/records/slice'
import { euro, makeInvoice } from '@/features/invoices/testInvoices'
import { createRecordStore } from '@/records/kit/testStore'

/**
 * This amount sets the expected sums: invoice 1 has 121 due at first, 81 after a payment of 40,
 * and 21 after one of 100.
 */
const pay = actionCreators.payInvoice.request({ id: '1', amount: euro(40), paid_at: '2026-03-10T10:00:00+00:00' })
const fetchIt = actionCreators.fetchInvoiceDetail.request('1')
const list = (filter = {}) =>
  overviewActions.fetchInvoicesOverview.request({ filter: { status: ['outstanding'], ...filter } })
/**
 * Holds for later fetches of the invoice; what is in the store stays until one of them is made.
 */
const answerWith = (payments: number[]) => {
  service.answers['invoices.info'] = () => ({ data: makeInvoice('1', payments) })
}

/** What the invoice's own call answers from the moment that a payment has reached the service. */
const afterPayment = (answer: () => object) => {
  // The answer must change here and not earlier. A payment first fetches the invoice to compare
  // what is due, and that fetch has to see the old amount, or nothing would be sent.
  service.answers['invoices.registerPayment'] = () => {
    service.answers['invoices.info'] = answer
    return {}
  }
}

/** With invoice 1 open, and nothing paid on it. */
async function start() {
  const { dispatch, getState, run } = createRecordStore({
    invoiceModule: invoiceModuleReducer,
    invoiceOverview: invoiceOverviewReducer,
    invoiceDetail: invoiceDetailReducer,
  })
  // Not awaited, because the watchers go on listening for as long as the test runs.
  void run(watchInvoiceDetail)
  void run(watchInvoicesOverview)
  // Waits until the flows have come to rest, so that a test can look at the result straight away.
  // A reply that is held back stays open meanwhile.
  const send = (action: Parameters<typeof dispatch>[0]) => {
    dispatch(action)
    return settle()
  }
  // The payment flow needs the invoice in the store: without it, it throws before it asks for
  // anything.
  answerWith([])
  await send(fetchIt)
  return {
    send,
    getState,
    // Reads the state anew at each call, so it can be used before and after an action.
    detail: (id = '1') => invoiceDetailSelectorFactory(id)(getState()),
    due: () => selectInvoicesById(getState()).get('1')?.total.due.amount,
  }
}

test('a payment runs until the invoice is fresh, also for whoever comes back meanwhile', async () => {
  const { send, detail, due } = await start()
  const fresh = heldBack({ data: makeInvoice('1', [40]) })
  afterPayment(fresh.answer)
  await send(pay)
  // Coming back to the screen clears errors and fetches again. Neither may end the running
  // payment, or the button would be free for a second one.
  await send(actionCreators.clearErrors('1'))
  await send(fetchIt)
  expect(detail().isPaying).toBe(true)
  fresh.release()
  await settle()
  // The whole state is compared with untouched, so no flag or error may be left over.
  expect([detail(), due()]).toEqual([untouched, 81])
})

test('when the invoice cannot be had after a payment, it stays outdated until it can', async () => {
  const { send, detail } = await start()
  afterPayment(() => refuse())
  await send(pay)
  // The payment itself was accepted, so there is no payment error. What failed is the fetch after
  // it, and isOutdated keeps the old amount from being acted on.
  expect(detail()).toMatchObject({ isPaying: false, payErrors: null, isOutdated: true })
  answerWith([40])
  await send(fetchIt)
  expect(detail()).toEqual(untouched)
})

test.each([
  ['invoices.info', fetchIt, makeInvoice('1')],
  ['invoices.list', list(), [makeInvoice('1')]],
])('a slow reply of %s from before a payment does not bring back what was due', async (name, action, data) => {
  const { send, due } = await start()
  const slow = heldBack({ data })
  service.answers[name] = slow.answer
  await send(action)
  answerWith([40])
  service.answers['invoices.list'] = () => ({ data: [makeInvoice('1', [40])] })
  await send(pay)
  // The old reply comes in last. If it were stored, the amount due would go back up to 121.
  slow.release()
  await settle()
  expect(due()).toBe(81)
})

// Each row spoils one part of an invoice that would otherwise bring the amount due to 81. It
// staying at 121 shows that nothing of the spoilt answer was stored.
test.each([{ total: {} }, { payments: [{}] }, { invoicee: { name: 'The Mill' } }])(
  'an invoice with %j is a failed fetch, and leaves the stored one',
  async (fields) => {
    const { send, detail, due } = await start()
    service.answers['invoices.info'] = () => ({ data: { ...makeInvoice('1', [40]), ...fields } })
    await send(fetchIt)
    expect([Boolean(detail().errors), due()]).toEqual([true, 121])
  },
)

test('a payment is held back when the office has registered one since the invoice was read', async () => {
  const { send, detail, due } = await start()
  answerWith([100])
  await send(pay)
  // The fetch before the payment finds 21 due where the store had 121, so the flow stops before it
  // calls the service.
  expect(service.fieldsOf('invoices.registerPayment')).toEqual([])
  // That same fetch has stored the new amount, so the user sees the reason next to what is due
  // now.
  expect([Boolean(detail().payErrors), due()]).toEqual([true, 21])
})

test.each([
  ['invoices.registerPayment', pay, 'payErrors'],
  ['invoices.book', actionCreators.bookInvoice.request({ id: '1', on: '2026-03-10' }), 'bookErrors'],
])('a refusal of %s renews its own invoice', async (name, request, errors) => {
  const { send, detail, due } = await start()
  // The invoice changes at the moment of the refusal, so 81 can only come from a fetch made after
  // it.
  service.answers[name] = () => {
    answerWith([40])
    return refuse('Somebody else has done it')
  }
  await send(request)
  expect(detail()).toMatchObject({ isOutdated: false, [errors]: { status: 422 } })
  // Invoice 2 was never touched, which shows that the error is kept under its own id.
  expect([due(), detail('2')]).toEqual([81, untouched])
})

describe('after a payment whose answer made no sense', () => {
  // An error without any content is neither a success nor a refusal, so the payment may or may not
  // have been made.
  const loseAnswer = () => {
    service.answers['invoices.registerPayment'] = () => ({ errors: [{}] })
  }

  test('it no longer reads as failed once the invoice shows it', async () => {
    const { send, detail } = await start()
    // The fetch that follows fails as well, so nothing can settle the doubt yet and the payment is
    // kept as one in doubt.
    service.answers['invoices.registerPayment'] = () => {
      service.answers['invoices.info'] = () => refuse()
      return { errors: [{}] }
    }
    await send(pay)
    expect(detail().payErrors).toBeTruthy()
    answerWith([40])
    // The invoice had no payment of 40 before and has one now, which clears both the doubt and the
    // error.
    await send(fetchIt)
    expect(detail()).toEqual(untouched)
  })

  // The number counts the calls of both payments together: 2 means that the second went out, 1
  // that it was stopped by the fetch before it.
  test.each([
    ['is sent while the first has not arrived', () => answerWith([]), 2],
    ['is held back when the first has arrived late', () => answerWith([40]), 1],
    ['is held back when nobody can tell', () => (service.answers['invoices.info'] = () => refuse()), 1],
  ])('the next %s', async (_case, meanwhile, sent) => {
    const { send, detail } = await start()
    loseAnswer()
    await send(pay)
    service.answers['invoices.registerPayment'] = () => ({})
    meanwhile()
    await send(pay)
    expect(service.fieldsOf('invoices.registerPayment')).toHaveLength(sent)
    // A payment that is held back leaves its reason behind; one that goes through clears the error
    // of the first.
    expect(Boolean(detail().payErrors)).toBe(sent === 1)
  })
})

test('a payment that was cut off leaves the invoice outdated, not busy', async () => {
  const { send, detail } = await start()
  const unanswered = heldBack({})
  service.answers['invoices.registerPayment'] = unanswered.answer
  await send(pay)
  await send(endRuns())
  // Nobody is waiting for the answer any more, so isPaying has to end here. The payment may still
  // have arrived, hence isOutdated.
  expect(detail()).toMatchObject({ isPaying: false, isOutdated: true })
  unanswered.release()
  await settle()
})

test('a filter leaves the unfiltered list alone, and an invoice without amounts fails its page', async () => {
  const { send, getState } = await start()
  const { overview, search } = lists.outstanding
  service.answers['invoices.list'] = () => ({ data: [makeInvoice('20'), makeInvoice('3')] })
  await send(list())
  // This invoice has an id and nothing else. It is also in the unfiltered list, so a careless
  // failure could harm the rows there.
  service.answers['invoices.list'] = () => ({ data: [{ id: '3' }] })
  await send(list({ department_id: '9' }))
  // The rows keep the order in which the service gave them, and the failure shows up in the search
  // list alone.
  expect(overview.selectRows(getState()).map(({ id }) => id)).toEqual(['20', '3'])
  expect(search.selectError(getState())).toBeTruthy()
})

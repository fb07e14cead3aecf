import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { ask, attempt, onLoad, onRequest } from '@/core/kit/onRequest'
import { actionCreators, type Booking, type Payment } from '@/features/invoices/detail/actions'
import { showsPayment } from '@/features/invoices/detail/amounts'
import { handleFetchInvoice } from '@/features/invoices/records/flow'
import { selectInvoiceByIdSelectorFactory } from '@/features/invoices/records/selectors'
import type { Invoice } from '@/records/types/invoices'

export function* watchInvoiceDetail(): Flow {
  yield* onLoad(actionCreators.fetchInvoiceDetail, handleFetchInvoice)
  yield* onRequest(actionCreators.bookInvoice, handleBookInvoice)
  yield* onRequest(actionCreators.payInvoice, handlePayInvoice)
}

function* handleBookInvoice({ id, on }: Booking): Flow {
  yield* changeInvoice(id, call(api.invoices.book, { id, on }), ({ status }) => status !== 'draft')
}

function* handlePayInvoice({ id, amount, paid_at }: Payment): Flow {
  const before = yield* select(selectInvoiceByIdSelectorFactory(id))
  if (!before) throw new Error('The invoice is not known')
  yield* needSameDue(before)

  const sent = { before, amount: Number(amount.amount) }
  const register = call(api.invoices.registerPayment, { id, payment: amount, paid_at })
  try {
    yield* changeInvoice(id, register, (after) => showsPayment(after, sent))
  } catch (error) {
    if (!isRefusal(error)) yield* put(actionCreators.doubtPayment(sent))
    throw error
  }
}

/** The office may have registered a payment since, and one of the user's own, without an answer, may have come in. */
function* needSameDue(seen: Invoice): Flow {
  const fresh = yield* ask(actionCreators.fetchInvoiceDetail, seen.id)
  if ('error' in fresh) throw fresh.error
  if (fresh.value.total.due.amount !== seen.total.due.amount) throw objection('invoices.due_has_changed')
}

/**
 * Sends a change, and ends when the invoice has been asked for again: a refusal mostly means that somebody else has
 * changed it. If the answer got lost, the fresh invoice tells whether the change was made: a payment that is reported as
 * failed would be entered a second time.
 */
function* changeInvoice(id: string, change: Flow<unknown>, showsChange: (invoice: Invoice) => boolean): Flow {
  const sent = yield* attempt(change)
  yield* put(actionCreators.markOutdated(id))
  // As a request, so that it takes over from a fetch that began before the change.
  const fresh = yield* ask(actionCreators.fetchInvoiceDetail, id)
  if (!('error' in sent)) return
  if (isRefusal(sent.error) || !('value' in fresh && showsChange(fresh.value))) throw sent.error
}

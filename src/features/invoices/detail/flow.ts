import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { ask, attempt, onLoad, onRequest } from '@/core/kit/onRequest'
import { actionCreators, type Booking, type Payment } from '@/features/invoices/detail/actions'
import { showsPayment } from '@/features/invoices/detail/amounts'
import { invoiceDetailSelectorFactory } from '@/features/invoices/detail/selectors'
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
  const { paymentInDoubt, errors, isOutdated } = yield* select(invoiceDetailSelectorFactory(id))
  if (paymentInDoubt || errors || isOutdated) yield* needSameDue(before)

  const sent = { before, amount: Number(amount.amount) }
  const register = call(api.invoices.registerPayment, { id, payment: amount, paid_at })
  try {
    yield* changeInvoice(id, register, (after) => showsPayment(after, sent))
  } catch (error) {
    if (!isRefusal(error)) yield* put(actionCreators.doubtPayment(sent))
    throw error
  }
}

/** A renewal has failed under the dialog, or a payment without an answer may still have been on its way at the last one. */
function* needSameDue(seen: Invoice): Flow {
  const fresh = yield* ask(actionCreators.fetchInvoiceDetail, seen.id)
  if ('error' in fresh) throw fresh.error
  if (fresh.value.total.due.amount !== seen.total.due.amount) throw objection('invoices.due_has_changed')
}

/**
 * Sends a change, and ends when the invoice has been asked for again. If the answer got lost, the fresh invoice tells
 * whether the change was made: a payment that is reported as failed would be entered a second time.
 */
function* changeInvoice(id: string, change: Flow<unknown>, showsChange: (invoice: Invoice) => boolean): Flow {
  const sent = yield* attempt(change)
  if ('error' in sent && isRefusal(sent.error)) throw sent.error
  yield* put(actionCreators.markOutdated(id))
  // As a request, so that it takes over from a fetch that began before the change.
  const fresh = yield* ask(actionCreators.fetchInvoiceDetail, id)
  if ('error' in sent && !('value' in fresh && showsChange(fresh.value))) throw sent.error
}

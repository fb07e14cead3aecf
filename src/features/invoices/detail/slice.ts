import { Map as ImmutableMap } from 'immutable'
import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators } from '@/features/invoices/detail/actions'
import { type SentPayment, showsPayment } from '@/features/invoices/detail/amounts'
import type { Invoice } from '@/records/types/invoices'

/** What is going on with one invoice. It outlives the screen: whoever comes back while a payment runs must see that. */
export interface InvoiceDetail {
  /** Of the last fetch. */
  readonly errors: unknown
  readonly isBooking: boolean
  readonly bookErrors: unknown
  readonly isPaying: boolean
  readonly payErrors: unknown
  /** The stored invoice is from before a booking or a payment. Nothing may be done on the strength of it. */
  readonly isOutdated: boolean
  /** It was told as failed, but may have been made, or may still be. */
  readonly paymentInDoubt: SentPayment | null
}

export const untouched: InvoiceDetail = {
  errors: null,
  isBooking: false,
  bookErrors: null,
  isPaying: false,
  payErrors: null,
  isOutdated: false,
  paymentInDoubt: null,
}

type Details = ImmutableMap<string, InvoiceDetail>

const change = (details: Details, id: string | undefined, changes: Partial<InvoiceDetail>) =>
  id === undefined ? details : details.set(id, { ...details.get(id, untouched), ...changes })

/** What turns out to have been made no longer reads as failed: it would be entered again. */
function receiveInvoice(details: Details, invoice: Invoice): Details {
  const { paymentInDoubt } = details.get(invoice.id, untouched)
  return change(details, invoice.id, {
    errors: null,
    isOutdated: false,
    ...(invoice.status !== 'draft' && { bookErrors: null }),
    ...(paymentInDoubt && showsPayment(invoice, paymentInDoubt) && { paymentInDoubt: null, payErrors: null }),
  })
}

const { fetchInvoiceDetail, bookInvoice, payInvoice, markOutdated, doubtPayment, clearErrors } = actionCreators

export const invoiceDetailReducer = createReducer<Details>(
  ImmutableMap(),
  on(fetchInvoiceDetail.request, (details, id) => change(details, id, { errors: null })),
  on(fetchInvoiceDetail.success, receiveInvoice),
  on(fetchInvoiceDetail.failure, (details, errors, { meta }) => change(details, meta, { errors })),
  on(bookInvoice.request, (details, { id }) => change(details, id, { isBooking: true })),
  on(bookInvoice.success, (details, _, { meta }) => change(details, meta?.id, { isBooking: false, bookErrors: null })),
  on(bookInvoice.failure, (details, bookErrors, { meta }) =>
    change(details, meta?.id, { isBooking: false, bookErrors }),
  ),
  on(payInvoice.request, (details, { id }) => change(details, id, { isPaying: true })),
  on(payInvoice.success, (details, _, { meta }) => change(details, meta?.id, { isPaying: false, payErrors: null })),
  on(payInvoice.failure, (details, payErrors, { meta }) => change(details, meta?.id, { isPaying: false, payErrors })),
  on(markOutdated, (details, id) => change(details, id, { isOutdated: true })),
  on(doubtPayment, (details, paymentInDoubt) => change(details, paymentInDoubt.before.id, { paymentInDoubt })),
  on(clearErrors, (details, id) => change(details, id, { bookErrors: null, payErrors: null })),
  // What was cut off may have reached the service.
  on(endRuns, (details) =>
    details.map((detail) =>
      detail.isBooking || detail.isPaying ? { ...detail, isBooking: false, isPaying: false, isOutdated: true } : detail,
    ),
  ),
)

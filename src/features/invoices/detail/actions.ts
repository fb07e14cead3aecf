import { creator } from '@/core/kit/actions'
import { requestActions } from '@/core/kit/requests'
import type { SentPayment } from '@/features/invoices/detail/amounts'
import type { DateTime, Day } from '@/records/types/common'
import type { Invoice } from '@/records/types/invoices'

export interface Booking {
  readonly id: string
  readonly on: Day
}

export interface Payment {
  readonly id: string
  /** What has been typed stays a text, so that no digit is lost. */
  readonly amount: { readonly amount: number | string; readonly currency: string }
  readonly paid_at: DateTime
}

export const actionCreators = {
  /** Takes the invoice's id. */
  fetchInvoiceDetail: requestActions<string, Invoice>({ domain: 'invoices', action: 'invoices-detail-info' }),
  bookInvoice: requestActions<Booking>({ domain: 'invoice', action: 'invoice-book' }),
  payInvoice: requestActions<Payment>({ domain: 'invoice', action: 'invoice-pay' }),
  /** The service has changed the invoice of this id, or may have. */
  markOutdated: creator<string>('Brevano/Domains/Invoice/MARK_OUTDATED'),
  /** It got no answer, and the invoice doesn't show it, or couldn't be had. */
  doubtPayment: creator<SentPayment>('Brevano/Domains/Invoice/DOUBT_PAYMENT'),
  /** Those of booking and paying the invoice of this id. */
  clearErrors: creator<string>('Brevano/Domains/Invoice/CLEAR_ERRORS'),
}

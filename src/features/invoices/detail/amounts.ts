import { formatMoney } from '@/localisation/money'
import { hasThousandsMark } from '@/localisation/numbers'
import type { Invoice } from '@/records/types/invoices'

const toCents = (amount: number | string) => Math.round(Number(amount) * 100)

/** Undefined unless the invoice is paid in part. */
export function getPaidPart({ status, paid, payments, total }: Invoice) {
  // In cents, so that payments that cancel each other out leave nothing.
  const sum = toCents((payments ?? []).reduce((all, { payment }) => all + Number(payment.amount), 0)) / 100
  if (status !== 'outstanding' || paid || !sum) return undefined
  return {
    text: formatMoney({ amount: sum, currency: total.payable.currency }),
    fraction: sum / total.payable.amount,
  }
}

export interface SentPayment {
  /** The invoice as it was when the payment left. */
  readonly before: Invoice
  readonly amount: number
}

/**
 * Whether a payment of this amount has come in since. Payments have no id, so a colleague's of the very same amount
 * passes for it. That is most likely the same money, and better missed than entered twice.
 */
export function showsPayment(invoice: Invoice, { before, amount }: SentPayment): boolean {
  const cents = toCents(amount)
  const countAlike = ({ payments }: Invoice) =>
    payments?.filter(({ payment }) => toCents(payment.amount) === cents).length ?? 0
  if (invoice.payments) return countAlike(invoice) > countAlike(before)
  const dueBefore = toCents(before.total.due.amount)
  return dueBefore - toCents(invoice.total.due.amount) >= Math.min(cents, dueBefore)
}

/** No part of a cent can be paid. */
const ONE_NUMBER = /^(\d+([.,]\d{0,2}0*)?|\.\d{1,2}0*)$/

/** A typed amount as the service takes it: with a point. Undefined unless all of the text is one positive number. */
export function readTypedAmount(typed: string): string | undefined {
  const text = typed.trim()
  if (!ONE_NUMBER.test(text) || hasThousandsMark(text)) return undefined
  const amount = text.replace(',', '.').replace(/\.$/, '')
  return Number(amount) > 0 && Number.isFinite(Number(amount)) ? amount : undefined
}

import { mapCurrencyToSymbol } from '@/localisation/money'
import type { Invoice } from '@/records/types/invoices'

/** Undefined unless the invoice is paid in part. */
export function getPaidPart({ status, paid, payments, total }: Invoice) {
  // In cents, so that payments that cancel each other out leave nothing.
  const sum = Math.round((payments ?? []).reduce((all, { payment }) => all + Number(payment.amount), 0) * 100) / 100
  if (status !== 'outstanding' || paid || !sum) return undefined
  return { text: mapCurrencyToSymbol(total.payable.currency) + sum.toFixed(2), fraction: sum / total.payable.amount }
}

const ONE_NUMBER = /^(\d+([.,]\d*)?|\.\d+)$/

/** "1,250" and "1.250" are more than a thousand to some people, and little more than one to the service. */
const MAY_BE_THOUSANDS = /^[1-9]\d{0,2}[.,]\d{3}$/

/** A typed amount as the service takes it: with a point. Undefined unless all of the text is one positive number. */
export function readTypedAmount(typed: string): string | undefined {
  const text = typed.trim()
  if (!ONE_NUMBER.test(text) || MAY_BE_THOUSANDS.test(text)) return undefined
  const amount = text.replace(',', '.').replace(/\.$/, '')
  return Number(amount) > 0 && Number.isFinite(Number(amount)) ? amount : undefined
}

/*
 * Lists invoices, books drafts, registers payments and gives the address of the PDF. An invoice
 * goes from draft to outstanding when it is booked, and to matched once nothing is due. Booking
 * and payment each check the status first, so the steps cannot be taken out of order. Booking also
 * leaves an entry in the customer's history.
 */
import { listOf, term, where } from '../kit/list'
import { info, method, type Group } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { dateTime, dateTimeText, day, either, list, number, object, oneOf, such, text } from '../kit/schema'
import type { RecordOf } from '../records/kinds'
import { remember } from './history'

type Invoice = RecordOf<'invoices'>

/**
 * Days are added as milliseconds, 86,400,000 for each, and the first ten characters of the
 * resulting text are the date.
 */
const inDays = (from: string, days: number) => dateTimeText(Date.parse(from) + days * 86_400_000).slice(0, 10)

/** A typed amount is text with one number, its decimals behind a point. */
const typedAmount = such<string>(
  'must be a number',
  () => '0',
  (value) => typeof value === 'string' && /^\s*(\d+\.?\d*|\.\d+)\s*$/.test(value),
)
/**
 * Takes a number or typed text, so " 12.50 " and ".5" pass while "1,5" and "-3" do not. The last
 * function tells which of the two rules applies to a value.
 */
const amount = either(number, typedAmount, (value) => typeof value === 'number')

export const invoices: Group = {
  list: listOf('invoices', {
    filters: {
      status: where(
        list(oneOf('draft', 'outstanding', 'matched')),
        (wanted) => (invoice: Invoice) => wanted.includes(invoice.status),
      ),
      department_id: where(text, (id) => (invoice: Invoice) => invoice.department?.id === id),
      term: term((invoice: Invoice) => [invoice.invoicee.customer]),
    },
  }),
  info: info('invoices'),
  book: method(object({ id: text, on: day }), ({ id, on }, { store }) => {
    const { status, invoicee } = store.invoices.need(id)
    if (status !== 'draft') throw new Refusal(409, 'Only a draft can be booked')
    // Takes the part behind the slash: "2024 / 1007" gives 1007. Invoices without a number count
    // as 0.
    const numbers = store.invoices.all().map(({ invoice_number }) => Number(invoice_number?.split(' / ')[1] ?? 0))
    // Starting from 1000 makes the first number 1001. The count runs on over the years: after
    // "2024 / 1007" an invoice booked on a day in 2025 becomes "2025 / 1008".
    const next = numbers.reduce((highest, other) => Math.max(highest, other), 1000) + 1
    const invoice_number = `${on.slice(0, 4)} / ${next}`
    store.invoices.change(id, { status: 'outstanding', invoice_number, invoice_date: on, due_on: inDays(on, 30) })
    remember(store, invoicee.customer, {
      type: 'invoice',
      title: `Invoice ${invoice_number}`,
      relates_to: { type: 'invoice', id },
    })
  }),
  registerPayment: method(
    object({ id: text, payment: object({ amount, currency: text }), paid_at: dateTime }),
    ({ id, payment, paid_at }, { store }) => {
      const { status, total, payments } = store.invoices.need(id)
      // Turns both forms of an amount into a number, so the sums below do not work on text.
      const paid = Number(payment.amount)
      if (status !== 'outstanding') throw new Refusal(409, 'Only a booked invoice that is not paid yet takes a payment')
      // Written as a negated test so that NaN, which fails any comparison, is refused along with
      // zero, negative and infinite amounts.
      if (!(paid > 0 && Number.isFinite(paid))) throw new Refusal(422, 'Amount must be more than 0')
      if (payment.currency !== total.due.currency) throw new Refusal(422, `Currency must be ${total.due.currency}`)
      // Rounding to cents removes binary remainders: 0.3 - 0.1 would leave 0.19999999999999998 and
      // becomes 0.2. Without it a paid invoice could stay a hair above zero and not be matched.
      // Paying 60 on 50 leaves 0 due, while the payment is kept as 60.
      const due = Math.max(0, Math.round((total.due.amount - paid) * 100) / 100)
      // A part payment lowers what is due and leaves the invoice outstanding, so more can follow.
      // At exactly 0 it becomes matched, and the status check above then refuses further payments.
      store.invoices.change(id, {
        payments: [...payments, { payment: { amount: paid, currency: payment.currency } }],
        total: { ...total, due: { ...total.due, amount: due } },
        ...(due === 0 && { status: 'matched', paid: true, paid_at }),
      })
    },
  ),
  download: method(object({ id: text, format: oneOf('pdf') }), ({ id }, { store, address }) => ({
    data: { location: address('invoices', store.invoices.need(id).id, 'invoice.pdf') },
  })),
}

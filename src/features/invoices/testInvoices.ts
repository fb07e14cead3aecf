/*
 * Makes invoices for tests, with amounts that agree: 100 and 21 tax is 121. Payments of 21 and 50
 * leave 50 due, but status and `paid` stay the same even when nothing is left.
 */
import type { Invoice } from '@/records/types/invoices'

export const euro = (amount: number) => ({ amount, currency: 'EUR' })

/** For tests: an outstanding invoice of 121 euro, with these payments made. */
export const makeInvoice = (id: string, payments: readonly number[] = []): Invoice => ({
  id,
  status: 'outstanding',
  paid: false,
  payments: payments.map((amount) => ({ payment: euro(amount) })),
  total: {
    tax_exclusive: euro(100),
    tax_inclusive: euro(121),
    payable: euro(121),
    due: euro(payments.reduce((due, amount) => due - amount, 121)),
    taxes: [{ rate: 0.21, taxable: euro(100), tax: euro(21) }],
  },
  invoicee: { name: 'The Mill', customer: { type: 'company', id: 'mill' } },
})

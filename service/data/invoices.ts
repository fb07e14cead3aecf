/** Invoices: most of them paid, some still open or overdue, and a few drafts. */
import { nameOf } from '../kit/search'
import { blank } from '../records/kinds'
import type { Happening } from './activity'
import { recordOf, speakerOf } from './customers'
import type { People, Sample } from './types'

/**
 * The keys are also the invoice statuses, and amounts takes its status type from them. Together
 * they make 160 invoices per run.
 */
const count = { matched: 110, outstanding: 35, draft: 15 }

/**
 * Rounds to two decimals, so 100.126 becomes 100.13.
 */
const cents = (amount: number) => ({ amount: Math.round(amount * 100) / 100, currency: 'EUR' })

function amounts({ random }: Sample, status: keyof typeof count) {
  // Gives 50 to 11250, in steps of 1.25.
  const taxable = random.int(40, 9000) * 1.25
  // One invoice in five splits its taxable amount evenly over two rates. The others have one rate,
  // 0.21 twice as often as 0.06.
  const rates = random.chance(0.2) ? [0.21, 0.06] : [random.pick([0.21, 0.21, 0.06])]
  const taxes = rates.map((rate) => ({
    rate,
    taxable: cents(taxable / rates.length),
    tax: cents((taxable / rates.length) * rate),
  }))
  // Adds the rounded taxes, so the total agrees with the tax lines: 101.25 over two rates gives
  // 10.63 and 3.04, and a total of 114.92.
  const total = cents(taxable + taxes.reduce((sum, { tax }) => sum + tax.amount, 0))
  // A part payment of 25 stays below the smallest possible total of 53, so something remains due.
  const paid = status === 'matched' ? total.amount : status === 'outstanding' && random.chance(0.2) ? 25 : 0
  return {
    payments: paid ? [{ payment: cents(paid) }] : [],
    total: {
      tax_exclusive: cents(taxable),
      tax_inclusive: total,
      payable: total,
      due: cents(total.amount - paid),
      taxes,
    },
  }
}

export function fillInvoices(sample: Sample, { customers, contacts }: People): Happening[] {
  const { store, random, clock, block } = sample
  // The oldest come first, because numbers rise with the date.
  const ages = [
    ...Array.from({ length: count.matched }, () => random.int(45, 400)).toSorted((a, b) => b - a),
    ...Array.from({ length: count.outstanding }, () => random.int(1, 44)).toSorted((a, b) => b - a),
    ...Array.from({ length: count.draft }, () => null),
  ]
  return ages.flatMap((age, index) => {
    // The limit of 45 must match the ranges drawn above, or the numbers in count no longer hold.
    const status = age === null ? 'draft' : age >= 45 ? 'matched' : 'outstanding'
    const customer = random.pick(customers)
    const record = recordOf(customer, store)
    const name = record ? nameOf(record) : ''
    const vat = store.companies.get(customer.id)?.vat_number ?? null
    const speaker = customer.type === 'company' && random.chance(0.6) ? speakerOf(customer, contacts) : undefined
    const department = store.departments.get(random.chance(0.8) ? '9' : '10')
    // For a draft this is false, and spreading false adds no fields. The running number does not
    // restart with the year: index 5 in block 2 gives 1001 + 5 + 320 = 1326. An invoice 40 days
    // old was due 10 days ago.
    const booked = age !== null && {
      invoice_number: `${clock.day(-age).slice(0, 4)} / ${1001 + index + block * ages.length}`,
      invoice_date: clock.day(-age),
      due_on: clock.day(30 - age),
    }
    const invoice = store.invoices.put(
      blank('invoices', {
        ...booked,
        id: random.id(),
        status,
        paid: status === 'matched',
        paid_at: status === 'matched' && age !== null ? clock.time(18 - age, 12) : null,
        ...amounts(sample, status),
        invoicee: {
          name,
          vat_number: vat,
          vat,
          customer: { type: customer.type as 'contact' | 'company', id: customer.id, name },
          for_attention_of: speaker ? { name: nameOf(speaker), contact: { type: 'contact', id: speaker.id } } : null,
        },
        department: department && { type: 'department', id: department.id, name: department.name },
      }),
    )
    // flatMap drops the empty list, so drafts are stored but cause no happening.
    if (age === null) return []
    const relatesTo = { type: 'invoice', id: invoice.id }
    return {
      type: 'invoice',
      title: `Invoice ${invoice.invoice_number}`,
      at: clock.time(-age, 10),
      about: customer,
      relatesTo,
    }
  })
}

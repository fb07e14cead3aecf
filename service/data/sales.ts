/** Deals in all phases with their quotations, and invoices. */
import { dateTimeText } from '../kit/schema'
import { blank } from '../records/kinds'
import type { Store } from '../state'
import { addFiles } from './activity'
import type { People } from './customers'
import { dayText, moment, type Random } from './random'

const dealTitles = [
  ...[
    'Solar panels for the new roof',
    'Heat pump instead of gas',
    'Charging points for the fleet',
    'Battery for the cold store',
  ],
  ...['Maintenance contract for three years', 'Solar fence along the orchard', 'Replace the old inverter'],
  'Complete renovation of the heating, with solar panels, a battery and charging points for twelve cars',
]

/**
 * The index decides the phase, so successive deals run through the phases in turn and start again
 * after the last one. The quotations are stored before the deal because the deal lists their ids,
 * and the files come last because they point to the id of the stored deal.
 */
function addDeal(store: Store, random: Random, { users, customers }: People, days: number, index: number) {
  const phases = store.dealPhases.all()
  const phase = index % phases.length
  // Deals 0, 3, 6 and so on belong to the first user, who is the signed-in one; the others go to a
  // random user, who may be the same.
  const owner = index % 3 === 0 ? users[0] : random.pick(users)
  const createdDay = days - random.int(20, 120)
  // The history has one period for each phase up to the current one. A period ends at the very
  // moment the next one starts: step 0 ends on createdDay + 3 at 10, and step 1 starts on
  // createdDay + 3 at 9 + 1. The current phase gets no end.
  const periods = phases.slice(0, phase + 1).map(({ id }, step) => ({
    phase: { type: 'dealPhase', id },
    started_at: dateTimeText(moment(createdDay + step * 3, 9 + step)),
    started_by: owner ?? random.pick(users),
    ...(step < phase && {
      ended_at: dateTimeText(moment(createdDay + step * 3 + 3, 10 + step)),
      ended_by: owner ?? random.pick(users),
    }),
  }))
  // The last phase is tested first and means a closed deal; won is listed twice to make it
  // likelier than lost.
  const status =
    phase === phases.length - 1 ? random.pick(['won', 'won', 'lost'] as const) : phase === 0 ? 'new' : 'open'
  // Deals in the first two phases have no quotations. The numbers leave room for three per deal,
  // so they do not collide: deal 4 can use 2112 to 2114, and deal 5 starts at 2115. Only the first
  // quotation of a won deal is accepted.
  const quotations = Array.from({ length: phase < 2 ? 0 : random.int(1, 3) }, (_, number) =>
    store.quotations.put({
      id: random.id(),
      name: random.chance(0.7) ? `Quotation ${2100 + index * 3 + number}` : null,
      title: number === 0 ? 'First proposal' : 'Proposal with battery',
      sent: random.chance(0.7),
      status: status === 'won' && number === 0 ? 'accepted' : 'pending',
    }),
  )
  // Chance leaves the customer, value, probability, closing date or source null, so code that
  // reads deals has to cope with that. A won or lost deal was closed two days before the given
  // day, and other deals have no closing time.
  const deal = store.deals.put(
    blank('deals', {
      id: random.id(),
      title: random.pick(dealTitles),
      status,
      lead: random.chance(0.95) ? { customer: random.pick(customers) } : null,
      current_phase: { type: 'dealPhase', id: phases[phase]?.id ?? '' },
      phase_history: periods,
      estimated_value: random.chance(0.9) ? { amount: random.int(10, 900) * 50, currency: 'EUR' } : null,
      estimated_probability: random.chance(0.85) ? random.int(1, 10) / 10 : null,
      estimated_closing_date: random.chance(0.7) ? dayText(days + random.int(-10, 60)) : null,
      responsible_user: owner,
      source: random.chance(0.7) ? { type: 'dealSource', id: random.pick(store.dealSources.all()).id } : null,
      quotations: quotations.map(({ id }) => ({ type: 'quotation', id })),
      custom_fields: [{ definition: { type: 'customFieldDefinition', id: 'sale-integer' }, value: random.int(6, 60) }],
      created_at: dateTimeText(moment(createdDay, 9)),
      closed_at: status === 'won' || status === 'lost' ? dateTimeText(moment(days - 2, 15)) : null,
    }),
  )
  addFiles(store, random, { type: 'deal', id: deal.id })
}

/**
 * Rounds to two decimals, so 53.75 × 0.21 = 11.2875 becomes 11.29.
 */
const cents = (amount: number) => ({ amount: Math.round(amount * 100) / 100, currency: 'EUR' })

function addInvoice(store: Store, random: Random, { customers }: People, days: number, index: number) {
  // With the 160 calls from fillSales this makes 110 matched, 35 outstanding and 15 draft
  // invoices.
  const status = index < 110 ? 'matched' : index < 145 ? 'outstanding' : 'draft'
  const customer = random.pick(customers)
  // The customer is just a reference, so its record is fetched for the name and the VAT number.
  const record = customer.type === 'company' ? store.companies.get(customer.id) : store.contacts.get(customer.id)
  const name = record ? nameOf(record) : ''
  const vat = record && 'vat_number' in record ? record.vat_number : null
  // A matched invoice is at least 20 days old because it is paid 18 days after its date, which
  // must not lie ahead. An outstanding one falls due after 30 days: one from 45 days ago is 15
  // days overdue.
  const day = days - (status === 'matched' ? random.int(20, 400) : status === 'outstanding' ? random.int(1, 60) : 0)
  const taxable = random.int(40, 9000) * 1.25
  const rates = random.chance(0.2) ? [0.21, 0.06] : [random.pick([0.21, 0.21, 0.06])]
  // With two rates the amount is split evenly. For 100 that gives 50 at 21% and 50 at 6%, with
  // 10.50 and 3.00 of tax.
  const taxes = rates.map((rate) => ({
    rate,
    taxable: cents(taxable / rates.length),
    tax: cents((taxable / rates.length) * rate),
  }))
  // Adds up the rounded taxes, so that the total agrees with the tax lines to the cent: 113.50 in
  // the example above.
  const total = cents(taxable + taxes.reduce((sum, { tax }) => sum + tax.amount, 0))
  // The part payment of 25 stays below the smallest total, 50 plus 6% or 53, so something is left
  // to pay.
  const paid = status === 'matched' ? total.amount : status === 'outstanding' && random.chance(0.2) ? 25 : 0
  const department = store.departments.get(random.chance(0.8) ? '9' : '10')
  store.invoices.put(
    blank('invoices', {
      id: random.id(),
      status,
      invoice_number: status === 'draft' ? null : `${dayText(day).slice(0, 4)} / ${1000 + index}`,
      invoice_date: status === 'draft' ? null : dayText(day),
      due_on: status === 'draft' ? null : dayText(day + 30),
      paid: status === 'matched',
      paid_at: status === 'matched' ? dateTimeText(moment(day + 18, 12)) : null,
      payments: paid ? [{ payment: cents(paid) }] : [],
      total: {
        tax_exclusive: cents(taxable),
        tax_inclusive: total,
        payable: total,
        due: cents(total.amount - paid),
        taxes,
      },
      invoicee: {
        name,
        vat_number: vat,
        vat,
        customer: { type: customer.type as 'contact', id: customer.id, name },
        for_attention_of: null,
      },
      department: department && { type: 'department', id: department.id, name: department.name },
    }),
  )
}

type Named = Partial<Record<'name' | 'title' | 'first_name' | 'last_name', string | null>>

/**
 * Skips empty parts, so one function serves records with a name, a title or a first and last name.
 * Without any of them the result is an empty string.
 */
export const nameOf = ({ name, title, first_name, last_name }: Named) =>
  [name, title, first_name, last_name].filter(Boolean).join(' ')

/**
 * Both loops draw from the same random, so one more draw in addDeal also changes the invoices that
 * come after.
 */
export function fillSales(store: Store, random: Random, people: People, days: number) {
  for (let index = 0; index < 60; index += 1) addDeal(store, random, people, days, index)
  for (let index = 0; index < 160; index += 1) addInvoice(store, random, people, days, index)
}

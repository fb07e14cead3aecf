/** The PDFs of the service, each made from its record. */
import { timeZone } from '../data/clock'
import { Refusal } from '../kit/refusal'
import type { Ref } from '../kit/schema'
import { nameOf } from '../kit/search'
import type { RecordOf } from '../records/kinds'
import { type State } from '../state'
import { lookUp, type Store } from '../store'
import { Pdf } from './pdf'
import { readPng } from './png'

type Money = { amount: number; currency: string }

/**
 * Gives an empty string when there is no reference or no record, and Pdf.facts then leaves out the
 * whole line.
 */
const nameBehind = (reference: Ref | null | undefined, store: Store) => {
  const record = reference && lookUp(store, reference.type, reference.id)
  return record ? nameOf(record as object) : ''
}
/**
 * Puts a space before each group of three digits in front of the point: 1234567.5 becomes € 1 234
 * 567.50. The decimals stay together because no point follows them. Currencies other than the euro
 * show their code.
 */
const price = ({ amount, currency }: Money) =>
  `${currency === 'EUR' ? '€' : currency} ${amount.toFixed(2).replace(/\B(?=(\d{3})+\.)/g, ' ')}`
/**
 * The time zone is given so that the text does not depend on the machine that makes the PDF.
 */
const time = (text: string) =>
  new Date(text).toLocaleString('en-GB', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
    timeZone,
  })
/**
 * Hours do not stop at a day and odd seconds are dropped: 5400 gives 1:30 and 100800 gives 28:00.
 */
const hours = (seconds: number) =>
  `${Math.floor(seconds / 3600)}:${String(Math.floor((seconds % 3600) / 60)).padStart(2, '0')}`

/**
 * Empty parts vanish together with their comma, so a missing address gives an empty string. The
 * country code ZZ is not printed.
 */
const addressText = (address: RecordOf<'workOrders'>['location']) =>
  [
    address?.line_1,
    [address?.postal_code, address?.city].filter(Boolean).join(' '),
    address?.country === 'ZZ' ? null : address?.country,
  ]
    .filter(Boolean)
    .join(', ')

/**
 * Arrays are tested before objects, because an array is an object too and would otherwise be
 * looked up as a reference.
 */
function fieldText(value: unknown, store: Store): string {
  if (typeof value === 'boolean') return value ? 'Yes' : 'No'
  if (Array.isArray(value)) return value.join(', ')
  if (typeof value === 'object' && value !== null) return nameBehind(value as Ref, store)
  return String(value)
}

/**
 * A draft has no number or dates: the title says so, and the empty facts drop out. The rates are
 * rounded because a product such as 0.07 × 100 is not exactly 7. Each payment gets a line of its
 * own.
 */
function invoice(id: string, { store }: State): Buffer {
  const { invoicee, total, payments, ...record } = store.invoices.need(id)
  return new Pdf(`Invoice ${record.invoice_number ?? '(draft)'}`)
    .facts([
      ['Customer', invoicee.name],
      ['VAT number', invoicee.vat_number],
      ['Date', record.invoice_date],
      ['Due on', record.due_on],
      ['From', record.department?.name],
    ])
    .heading('Amounts')
    .table(
      ['', 'Taxable', 'VAT'],
      total.taxes.map(({ rate, taxable, tax }) => [`VAT ${Math.round(rate * 100)}%`, price(taxable), price(tax)]),
    )
    .facts([
      ['Total without VAT', price(total.tax_exclusive)],
      ['Total', price(total.tax_inclusive)],
      ...payments.map(({ payment }): [string, string] => ['Paid', price(payment)]),
      ['Still to pay', price(total.due)],
    ])
    .bytes()
}

function quotation(id: string, { store }: State): Buffer {
  const record = store.quotations.need(id)
  // A quotation does not know its deal, so the deals are searched for the one that lists it.
  // Without a deal no facts are printed, just the title and the closing text.
  const deal = store.deals.all().find(({ quotations }) => quotations.some((other) => other.id === id))
  return new Pdf(record.name ?? record.title ?? 'Quotation')
    .facts([
      ['Customer', nameBehind(deal?.lead?.customer, store)],
      ['For', deal?.title],
      ['Amount', deal?.estimated_value && price(deal.estimated_value)],
      ['Contact', nameBehind(deal?.responsible_user, store)],
    ])
    .text('\nThis offer is good for thirty days.')
    .bytes()
}

function meetingReport(id: string, { store }: State): Buffer {
  const { event: reference, summary, customer, created_at } = store.meetingReports.need(id)
  // The event may be missing: then the title is a general one, and the facts about the meeting are
  // left out while the summary still appears.
  const event = store.events.get(reference.id)
  return new Pdf(event?.title ?? 'Meeting report')
    .facts([
      ['Customer', nameBehind(customer, store)],
      ['Meeting', event && time(event.starts_at)],
      ['Location', event?.location],
      ['Present', event?.attendees.map((attendee) => nameBehind(attendee, store)).join(', ')],
      ['Written', time(created_at)],
    ])
    .heading('Summary')
    .text(summary)
    .bytes()
}

/**
 * Sections without content are left out with their headings. The order of the calls is the order
 * on paper, since the Pdf writes from top to bottom.
 */
function workOrder(id: string, { store, bytes }: State): Buffer {
  const order = store.workOrders.need(id)
  // A draft is refused before anything is drawn.
  if (order.state === 'draft') throw new Refusal(409, 'The work order is not finalized yet')
  const pdf = new Pdf(order.title || 'Work order').facts([
    ['Customer', nameBehind(order.customer, store)],
    ['Date', time(order.starts_at)],
    ['Location', addressText(order.location)],
    ['Department', nameBehind(order.department, store)],
    ['Project', nameBehind(order.project, store)],
    ['Distance', order.distance && `${order.distance.value} km`],
  ])
  if (order.description) pdf.heading('Description').text(order.description)
  // The hours count for each person: 5400 seconds with two people show as 3:00.
  if (order.time.length > 0)
    pdf.heading('Work hours').table(
      ['Who', 'Hours'],
      order.time.map((row) => [
        [row.users.map((user) => nameBehind(user, store)).join(', '), time(row.started_at), row.description]
          .filter(Boolean)
          .join(' · '),
        hours(row.duration * row.users.length),
      ]),
    )
  // The layout without prices is the second of the account's templates.
  const hasPrices =
    !order.document_template || store.documentTemplates.get(order.document_template.id)?.is_default !== false
  // Prices are left out just when the template is found and is_default is false; without a
  // template, or with an unknown one, they are shown. The head and the rows must lose the same two
  // columns, because table works out the widths from the head. Four pieces of 48 euros give a
  // total of € 192.00.
  if (order.materials.length > 0)
    pdf.heading('Products').table(
      ['Product', 'Quantity', ...(hasPrices ? ['Price', 'Total'] : [])],
      order.materials.map(({ name, quantity, unit_price }) => [
        name,
        String(quantity),
        ...(hasPrices ? [price(unit_price), price({ ...unit_price, amount: unit_price.amount * quantity })] : []),
      ]),
    )
  // A definition that is not found gives an empty label, and the value is still printed.
  const fields = order.custom_fields.map(({ definition, value }): [string, string] => [
    store.customFieldDefinitions.get(definition.id)?.label ?? '',
    fieldText(value, store),
  ])
  if (fields.length > 0) pdf.heading('Further details').facts(fields)
  // The signature is kept apart from the record, among the bytes, under a key made from the id of
  // the order. Without one, or when readPng gives no picture, the section is skipped.
  const signature = bytes.get(`signature-${id}`)
  const picture = signature && readPng(signature)
  if (picture) pdf.heading('Signed by the customer').picture(picture, 240)
  return pdf.bytes()
}

/**
 * The keys are the names that isDocument accepts. Each function takes an id and the state and
 * returns the finished PDF, so a new kind of document needs just an entry here.
 */
export const documents = {
  invoices: invoice,
  quotations: quotation,
  meetingReports: meetingReport,
  workOrders: workOrder,
}

/**
 * Looks at own keys alone, so a word such as constructor, which every object inherits, is not
 * taken for a document.
 */
export const isDocument = (what: string): what is keyof typeof documents => Object.hasOwn(documents, what)

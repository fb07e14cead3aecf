/** Deals, projects, products, work orders and invoices. */
import { dateTime, day, flag, list, maybe, number, object, oneOf, optional, ref, text, whole } from '../kit/schema'
import { address, customer, customFields, money } from './shared'

/**
 * One stay of a deal in one phase. The two end fields are optional apart from each other, so a
 * reader has to cope with a period that has neither, as one still running has.
 */
const phasePeriod = object({
  phase: ref('dealPhase'),
  started_at: dateTime,
  started_by: ref('user'),
  ended_at: optional(dateTime),
  ended_by: optional(ref('user')),
})
/**
 * The current phase stands beside the history and is not derived from it here, so code that moves
 * a deal has to write both. A deal without created_at is sorted as if made in 1970.
 */
export const deal = object({
  id: text,
  title: text,
  status: oneOf('new', 'open', 'won', 'lost'),
  lead: maybe(object({ customer })),
  current_phase: ref('dealPhase'),
  phase_history: list(phasePeriod),
  estimated_value: maybe(money),
  estimated_probability: maybe(number),
  estimated_closing_date: maybe(day),
  responsible_user: maybe(ref('user')),
  source: maybe(ref('dealSource')),
  quotations: list(ref('quotation')),
  custom_fields: customFields,
  reference: maybe(text),
  department: maybe(ref('department')),
  lost: maybe(object({ reason: maybe(ref('lostReason')), extra_info: maybe(text) })),
  closed_at: maybe(dateTime),
  created_at: maybe(dateTime),
  updated_at: maybe(dateTime),
})
/**
 * A quotation holds no link to its deal. The deal lists its quotations, so finding the deal means
 * searching the deals for this id.
 */
export const quotation = object({
  id: text,
  name: maybe(text),
  title: maybe(text),
  sent: flag,
  status: oneOf('pending', 'accepted'),
})

export const project = object({
  id: text,
  title: text,
  status: oneOf('active', 'on_hold', 'done', 'cancelled'),
  customer: maybe(customer),
})
/**
 * Each milestone belongs to one project, while the project does not list its milestones. The order
 * in kinds takes due_on as it stands, so making it maybe would need a fallback there.
 */
export const milestone = object({
  id: text,
  name: text,
  status: oneOf('open', 'closed'),
  due_on: day,
  invoicing_method: oneOf('time_and_materials', 'fixed_price', 'non_invoiceable'),
  project: ref('project'),
})
/**
 * Each price carries its own currency, so compare the two currencies before working out a margin.
 */
export const product = object({
  id: text,
  name: maybe(text),
  code: maybe(text),
  purchase_price: maybe(money),
  selling_price: maybe(money),
})

/**
 * A line of materials may lack a product but needs its own name and unit price, so goods outside
 * the product list fit too. Time lines hold a start and a duration instead of an end. The location
 * of the order is an address, that of an image is plain text.
 */
export const workOrder = object({
  id: text,
  state: oneOf('draft', 'finalized', 'sent'),
  customer: maybe(customer),
  starts_at: dateTime,
  title: maybe(text),
  description: maybe(text),
  location: maybe(address),
  department: maybe(ref('department')),
  document_template: maybe(ref('documentTemplate')),
  time: list(object({ started_at: dateTime, duration: whole, description: maybe(text), users: list(ref('user')) })),
  materials: list(object({ product: maybe(ref('product')), name: text, quantity: number, unit_price: money })),
  milestone: maybe(ref('milestone')),
  project: maybe(ref('project')),
  images: list(object({ id: text, location: text })),
  custom_fields: customFields,
  distance: maybe(object({ value: number, unit: oneOf('km') })),
  event: maybe(ref('event')),
})

/**
 * Number and date may be missing; kinds then sorts the invoice as if dated 2999, ahead of the
 * dated ones. The flag paid, paid_at, the payments and the amount due are separate fields that
 * nothing here keeps in step. Customer and department are written out with type and id, which is
 * what lookUp takes, and may carry a name as well.
 */
export const invoice = object({
  id: text,
  status: oneOf('draft', 'outstanding', 'matched'),
  invoice_number: maybe(text),
  invoice_date: maybe(day),
  due_on: maybe(day),
  paid: flag,
  paid_at: maybe(dateTime),
  payments: list(object({ payment: money })),
  total: object({
    tax_exclusive: money,
    tax_inclusive: money,
    payable: money,
    due: money,
    taxes: list(object({ rate: number, taxable: money, tax: money })),
  }),
  invoicee: object({
    name: text,
    vat_number: maybe(text),
    vat: maybe(text),
    customer: object({ type: oneOf('contact', 'company'), id: text, name: optional(text) }),
    for_attention_of: maybe(object({ name: text, contact: ref('contact') })),
  }),
  department: maybe(object({ type: oneOf('department'), id: text, name: text })),
  discounts: list(object({ description: text, type: text, value: number })),
})

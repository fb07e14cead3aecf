/*
 * Takes work orders from draft through finalized to sent. Drafting, updating and finalizing store
 * what was given, and the guards draft and finished decide which calls a state allows: fields and
 * pictures change only in a draft, while sending and downloading need a finalized or sent order.
 * The bytes of pictures and signatures lie in the shared state under keys made from ids, apart
 * from the order itself. A draft made from an event is also linked on that event, and sending adds
 * to the customer's history.
 */
import { readPng } from '../documents/png'
import { listOf, term, where } from '../kit/list'
import { info, made, method, type Group, type Includes } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { remove } from '../kit/remove'
import {
  dateTime,
  either,
  filled,
  found,
  idOf,
  list,
  maybe,
  number,
  object,
  oneOf,
  open,
  optional,
  such,
  text,
  whole,
  type Ref,
  type Values,
} from '../kit/schema'
import { customFieldRows, newId, storedAddress, storedCustomFields, writtenAddress } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import { money } from '../records/shared'
import type { Store } from '../store'
import { remember } from './history'

type WorkOrder = RecordOf<'workOrders'>

const hours = object({
  started_at: dateTime,
  duration: whole,
  user_ids: list(idOf('user')),
  description: optional(maybe(text)),
})
// Rows carry further fields of a picked product, which may have no name of its own.
const material = open({
  product_id: optional(maybe(idOf('product'))),
  name: optional(maybe(text)),
  quantity: number,
  unit_price: optional(maybe(money)),
})
/**
 * Numbers must be finite, and text must be digits with an optional fraction: "12.5" passes, "12,5"
 * and "1e3" do not. Either form is turned into a number when it is stored.
 */
const distanceValue = such<string | number>(
  'must be a number',
  () => '0',
  (value) => Number.isFinite(value) || (typeof value === 'string' && /^\d+(\.\d+)?$/.test(value)),
)

const fields = {
  customer: optional(maybe(found('contact', 'company'))),
  starts_at: optional(dateTime),
  title: optional(maybe(text)),
  description: optional(maybe(text)),
  department_id: optional(idOf('department')),
  document_template_id: optional(idOf('documentTemplate')),
  milestone_id: optional(maybe(idOf('milestone'))),
  time: optional(list(hours)),
  materials: optional(list(material)),
  custom_fields: optional(customFieldRows),
  distance: optional(maybe(object({ value: distanceValue, unit: oneOf('km') }))),
}

/**
 * Gives the id fields the names they have in the record and leaves what was not given undefined,
 * so that change keeps it. Lists are not merged: given rows of time or materials replace all the
 * earlier ones.
 */
function stored(input: Values<typeof fields>, store: Store, before?: WorkOrder): Partial<WorkOrder> {
  const { time, materials, custom_fields, distance, milestone_id: milestone, ...rest } = input
  const { department_id: department, document_template_id: document_template, ...plain } = rest
  return {
    ...plain,
    department,
    document_template,
    milestone,
    project: milestone === undefined ? undefined : milestone && store.milestones.need(milestone.id).project,
    time: time?.map(({ user_ids: users, description = null, ...row }) => ({ ...row, description, users })),
    materials: materials?.map(({ product_id: product = null, name: given, quantity, unit_price }) => {
      // A row may name no product, in which case nothing is known and the row must bring its own
      // name.
      const known = store.products.get(product?.id)
      // An empty name counts as missing here, unlike with ??. A row without a name, for a product
      // with no name and the code "A1", is stored as "A1". The price falls back in a like way: the
      // row's, then the product's selling price, then zero euros.
      const name = given || known?.name || known?.code
      if (!name) throw new Refusal(422, 'Name of the product is required')
      return {
        product,
        name,
        quantity,
        unit_price: unit_price ?? known?.selling_price ?? { amount: 0, currency: 'EUR' },
      }
    }),
    distance: distance && { value: Number(distance.value), unit: distance.unit },
    custom_fields: storedCustomFields('work_orders', custom_fields, store, before?.custom_fields),
  }
}

const picturePrefix = 'data:image/png;base64,'
/**
 * Looks at the form alone: the prefix and at least one character after it. Whether the rest is a
 * picture is not settled here.
 */
const picture = such<string>(
  `must begin with ${picturePrefix}`,
  () => '',
  (value) => typeof value === 'string' && value.startsWith(picturePrefix) && value.length > picturePrefix.length,
)
/**
 * Expects text that has passed the picture schema, since it cuts off the prefix by length without
 * looking at it.
 */
const bytesOf = (image: string) => Buffer.from(image.slice(picturePrefix.length), 'base64')

/** A signed document stays as it is. */
function draft(id: string, store: Store): WorkOrder {
  const order = store.workOrders.need(id)
  if (order.state !== 'draft') throw new Refusal(409, 'The work order is finalized already')
  return order
}

/**
 * A sent order passes as well, so it can be downloaded and sent again.
 */
function finished(id: string, store: Store): WorkOrder {
  const order = store.workOrders.need(id)
  if (order.state === 'draft') throw new Refusal(409, 'The work order is not finalized yet')
  return order
}

/**
 * Custom fields hold plain values as well as references, and only the latter can be included as
 * records.
 */
const isRef = (value: unknown): value is Ref =>
  typeof value === 'object' && value !== null && 'type' in value && 'id' in value

const include: Includes<WorkOrder> = {
  customer: (order) => [order.customer],
  'time.users': (order) => order.time.flatMap(({ users }) => users),
  'materials.product': (order) => order.materials.map(({ product }) => product),
  'custom_fields.value': (order) => order.custom_fields.map(({ value }) => value).filter(isRef),
  milestone: (order) => [order.milestone],
  project: (order) => [order.project],
}

export const workOrders: Group = {
  list: listOf('workOrders', {
    filters: {
      starts_after: where(dateTime, (time) => (order: WorkOrder) => Date.parse(order.starts_at) >= Date.parse(time)),
      starts_before: where(dateTime, (time) => (order: WorkOrder) => Date.parse(order.starts_at) < Date.parse(time)),
      state: where(
        list(oneOf('draft', 'finalized', 'sent')),
        (states) => (order: WorkOrder) => states.includes(order.state),
      ),
      term: term((order: WorkOrder) => [order.customer]),
    },
    sorts: { starts_at: (order) => Date.parse(order.starts_at) },
    include,
  }),
  info: info('workOrders', include, ['time']),
  draft: method(
    object({
      customer: found('contact', 'company'),
      starts_at: dateTime,
      // A work order made from a meeting brings the meeting's place, which is plain text.
      location: optional(maybe(either(text, writtenAddress, (value) => typeof value === 'string'))),
      event_id: optional(maybe(idOf('event'))),
      title: fields.title,
      time: fields.time,
      milestone_id: fields.milestone_id,
    }),
    ({ event_id: event, location, ...input }, { store }) => {
      // Plain text becomes the first line of an address. Empty text and null skip the conversion
      // and are both stored as null.
      const place =
        typeof location === 'string'
          ? location && storedAddress({ line_1: location })
          : location && storedAddress(location)
      // The department has to come after the spread: this call takes none, so stored gives it as
      // undefined. The first department of the store is used.
      const order = store.workOrders.put(
        blank('workOrders', {
          ...stored(input, store),
          id: newId(),
          location: place || null,
          event,
          department: { type: 'department', id: store.departments.all()[0]?.id ?? '' },
        }),
      )
      // The link needs the order's id, so the event is changed after the order is stored. The
      // event's earlier links are copied along because change replaces the whole list.
      if (event) {
        const links = [...store.events.need(event.id).links, { type: 'work_order', id: order.id }]
        store.events.change(event.id, { links })
      }
      return made(order)
    },
  ),
  update: method(
    object({ id: text, ...fields, location: optional(maybe(writtenAddress)) }),
    ({ id, location, ...input }, { store }) => {
      // Refuses an order that is no longer a draft before anything changes, and supplies the
      // custom fields it had.
      const order = draft(id, store)
      // A location left out stays undefined and keeps the stored one, while null clears it.
      store.workOrders.change(id, { ...stored(input, store, order), location: location && storedAddress(location) })
    },
  ),
  delete: method(object({ id: text }), ({ id }, { store }) => remove(store, 'work_order', id)),
  attachImage: method(object({ id: text, image: picture }), ({ id, image }, { state, store }) => {
    const order = draft(id, store)
    const file = { id: newId() }
    // One id serves as the key of the bytes, as part of the location and as the handle for
    // deleteImage, so the three must stay alike.
    state.bytes.set(file.id, bytesOf(image))
    // The list is built anew, so the array in the stored order is not altered in place.
    store.workOrders.change(id, { images: [...order.images, { ...file, location: `pictures/${file.id}` }] })
    return made(file)
  }),
  deleteImage: method(object({ id: text, file_id: text }), ({ id, file_id }, { state, store }) => {
    const order = draft(id, store)
    const images = order.images.filter((image) => image.id !== file_id)
    // An equal length means that nothing was filtered out. This also ties the file to this order,
    // so the bytes deleted below belong to no other one.
    if (images.length === order.images.length) throw new Refusal(404, 'The picture does not exist')
    store.workOrders.change(id, { images })
    state.bytes.delete(file_id)
  }),
  finalize: method(object({ id: text, signature: optional(maybe(picture)) }), ({ id, signature }, { state, store }) => {
    // Called for its refusal alone; the order it returns is not needed.
    draft(id, store)
    if (signature) {
      const bytes = bytesOf(signature)
      // Checked before anything is stored, so a signature that cannot be read leaves the order a
      // draft.
      if (!readPng(bytes)) throw new Refusal(422, 'Signature is not a picture')
      state.bytes.set(`signature-${id}`, bytes)
    }
    store.workOrders.change(id, { state: 'finalized' })
  }),
  send: method(
    object({ id: text, mail_template_id: optional(maybe(filled)) }),
    ({ id, mail_template_id }, { store }) => {
      // The checks come before the state changes, so a refused call leaves neither a sent order
      // nor an entry in the history.
      const { customer, title } = finished(id, store)
      if (!customer) throw new Refusal(422, 'The work order has no customer to send it to')
      // The template is looked up just to refuse an unknown id.
      if (mail_template_id) store.mailTemplates.need(mail_template_id)
      store.workOrders.change(id, { state: 'sent' })
      remember(store, customer, { type: 'mail_sent', title: `Work order sent: ${title ?? 'no title'}` })
    },
  ),
  download: method(object({ id: text, format: oneOf('pdf') }), ({ id }, { store, address }) => ({
    data: { location: address('workOrders', finished(id, store).id, 'work-order.pdf') },
  })),
}

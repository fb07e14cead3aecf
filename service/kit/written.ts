/** Fields that several kinds of records are written with, and how they are stored. */
import { randomUUID } from 'node:crypto'
import { type RecordOf } from '../records/kinds'
import { country, email, telephone } from '../records/shared'
import type { Store } from '../store'
import { Refusal } from './refusal'
import {
  anything,
  cleared,
  day,
  found,
  idOf,
  maybe,
  object,
  oneOf,
  open,
  optional,
  read,
  text,
  type Ref,
  type Schema,
  type Value,
  withFurtherFields,
} from './schema'

export const newId = () => randomUUID()

/** Places write an area that was not chosen as empty text. */
const area: Schema<Ref | null> = {
  plain: () => null,
  // Empty text has to be caught before `found`, which would complain that it isn't an object.
  // Anything else must refer to an area that exists.
  read: (value, at, reading) =>
    value === '' || value === null ? null : found('area_level_two').read(value, at, reading),
}

// An address may come back as it was handed out, and with further fields.
export const writtenAddress = open({
  line_1: optional(maybe(text)),
  postal_code: optional(maybe(text)),
  city: optional(maybe(text)),
  country: optional(maybe(country)),
  addressee: optional(maybe(text)),
  area_level_two_id: optional(maybe(idOf('area_level_two'))),
  area_level_two: optional(area),
})

/**
 * Stored addresses need every one of these fields, so what was left out becomes null. An
 * `area_level_two_id` that was sent wins over `area_level_two`, even when it is null: that clears
 * the area. Further fields pass through with the spread.
 */
export const storedAddress = ({ area_level_two_id, ...address }: Value<typeof writtenAddress>) => ({
  ...address,
  line_1: address.line_1 ?? null,
  postal_code: address.postal_code ?? null,
  city: address.city ?? null,
  country: address.country ?? null,
  addressee: address.addressee ?? null,
  area_level_two: area_level_two_id === undefined ? (address.area_level_two ?? null) : area_level_two_id,
})

/**
 * These are the same four types that stored addresses accept in the records' schema; a new one has
 * to be added in both places.
 */
const addressType = oneOf('primary', 'invoicing', 'delivery', 'visiting')

/** What contacts and companies have in common. */
export const customerFields = {
  website: optional(maybe(text)),
  iban: optional(maybe(text)),
  bic: optional(maybe(text)),
  remarks: optional(maybe(text)),
  national_identification_number: optional(maybe(text)),
  language: optional(maybe(text)),
  tags: optional(cleared(text)),
  telephones: optional(cleared(telephone)),
  emails: optional(cleared(email)),
  addresses: optional(cleared(object({ type: addressType, address: withFurtherFields(writtenAddress) }))),
}

export function storedAddresses(addresses: Value<(typeof customerFields)['addresses']> | undefined) {
  // Spread into a change, the empty object leaves the addresses alone. An empty list isn't caught
  // here, so it does clear them.
  if (!addresses) return {}
  // The set drops repeats: "primary", "invoicing", "invoicing" gives size 2 against 3 rows, which
  // is refused.
  if (new Set(addresses.map(({ type }) => type)).size < addresses.length)
    throw new Refusal(422, 'Addresses can hold one address of each type')
  const stored = addresses.map(({ type, address }) => ({ type, address: storedAddress(address) }))
  // The old `primary_address` must go, because replies fall back on it when no row is primary.
  // Otherwise an address would still show after its row was removed.
  return { addresses: stored, primary_address: null }
}

/** New tags join the account's list of tags. */
export function learnTags(tags: string[] | undefined, store: Store) {
  // The text of a tag is also its id, which is why it can be looked up directly.
  for (const tag of tags ?? []) if (!store.tags.get(tag)) store.tags.put({ id: tag, tag })
}

type CustomFields = RecordOf<'contacts'>['custom_fields']
type Definition = RecordOf<'customFieldDefinitions'>

/**
 * Values pass unchecked here, since what is good depends on the definition, which
 * `storedCustomFields` looks up later. A row with only an id is fine and counts as empty.
 */
export const customFieldRows = cleared(open({ id: text, value: optional(anything) }))

/** A number, or text with one; a typed text may end in the point that nothing came after. */
const isNumber = (value: unknown) =>
  Number.isFinite(value) || (typeof value === 'string' && /^-?\d+(\.\d*)?$/.test(value))

/**
 * Empty values don't get here: `storedCustomFields` skips them first. There is no default case, so
 * a new field type needs its own.
 */
function isGood({ type, configuration }: Definition, value: unknown, store: Store): boolean {
  const options = configuration?.options ?? []
  switch (type) {
    case 'single_line':
    case 'multi_line':
    case 'email':
    case 'telephone':
    case 'url':
      return typeof value === 'string'
    case 'single_select':
      return options.includes(value as string)
    case 'multi_select':
      return Array.isArray(value) && value.every((option) => options.includes(option as string))
    case 'integer':
      // "12." and "12.0" pass, because both become 12; "12.5" doesn't.
      return isNumber(value) && Number.isInteger(Number(value))
    case 'number':
    case 'money':
      return isNumber(value)
    case 'boolean':
      return typeof value === 'boolean'
    case 'date':
      return passes(() => read(day, value))
    case 'contact':
    case 'company':
    case 'product':
    case 'user':
      // `found` has already tied the reference to this one type, so the lookup needs only the id.
      return passes(() => read(found(type), value, { exists: (_, id) => Boolean(customFieldTarget(type, id, store)) }))
    case 'auto_increment':
      return true
  }
}

const customFieldTarget = (type: 'contact' | 'company' | 'product' | 'user', id: string, store: Store) =>
  ({ contact: store.contacts, company: store.companies, product: store.products, user: store.users })[type].get(id)

/**
 * Turns a check that throws into yes or no. The message is lost, and the caller names the field by
 * its label instead.
 */
function passes(check: () => unknown) {
  try {
    check()
    return true
  } catch {
    return false
  }
}

/**
 * 0 and false are real values and are not empty.
 */
const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0)

/** Rows as they are written, turned into rows as records hold them. Numbers that count up stay the service's own. */
export function storedCustomFields(
  context: Definition['context'],
  rows: { id: string; value?: unknown }[] | null | undefined,
  store: Store,
  before?: CustomFields,
): CustomFields | undefined {
  // On a change, leaving the rows out keeps the fields as they are. A new record has no `before`
  // and goes on, because it still needs its counted numbers. Null also goes on and empties all but
  // those numbers.
  if (rows === undefined && before) return undefined
  const definitions = store.customFieldDefinitions.all().filter((definition) => definition.context === context)
  const problems: string[] = []
  const result: CustomFields = []
  for (const row of rows ?? [])
    if (!definitions.some(({ id }) => id === row.id)) problems.push(`Custom field ${row.id} does not exist`)
  // Walking the definitions rather than the rows gives their order and at most one row for each.
  // Of two rows with one id, the first counts. A field that the rows leave out is dropped, so a
  // change has to send all that should stay.
  for (const definition of definitions) {
    const own = { type: 'customFieldDefinition', id: definition.id }
    if (definition.type === 'auto_increment') {
      // A number sent by the client is not looked at: the record keeps the one it had or gets the
      // next.
      const value = before?.find((row) => row.definition.id === definition.id)?.value ?? nextNumber(definition, store)
      result.push({ definition: own, value })
      continue
    }
    const value = rows?.find(({ id }) => id === definition.id)?.value
    // No row is stored for an empty value. Contacts, companies, deals and tasks still show such a
    // field, with null, because replies add the missing entries.
    if (isEmpty(value)) continue
    if (!isGood(definition, value, store)) problems.push(`${definition.label} is not valid`)
    // What comes back as it was handed out stays as it is: "62.50" doesn't become 62.5.
    const isUnchanged = before?.some((row) => row.definition.id === definition.id && row.value === value)
    // A value with a problem is converted too, but that result is thrown away below. All problems
    // are gathered first, so one refusal names them all.
    result.push({ definition: own, value: isUnchanged ? value : asStored(definition, value) })
  }
  if (problems.length > 0) throw new Refusal(422, ...problems)
  return result
}

function asStored({ type }: Definition, value: unknown) {
  if (type === 'integer' || type === 'number' || type === 'money') return Number(value)
  // The check only looked at the reference, so a whole record may still be here; just its type and
  // id are kept.
  if (type === 'contact' || type === 'company' || type === 'product' || type === 'user')
    return { type, id: (value as { id: string }).id }
  return value
}

/**
 * With the numbers 3 and 7 and one record without any, the list is 3, 7, 0 and the next is 8.
 * Without records it is 1. Gaps below the highest are not filled. A record must be stored before
 * the next number is asked for, or both get the same.
 */
function nextNumber({ id, context }: Definition, store: Store): number {
  // The keys have to match the contexts that a custom field definition can have.
  const kind = {
    contact: store.contacts,
    company: store.companies,
    todo: store.tasks,
    sale: store.deals,
    work_orders: store.workOrders,
  }
  const used = kind[context]
    .all()
    .map(({ custom_fields }) => Number(custom_fields.find((row) => row.definition.id === id)?.value ?? 0))
  return used.reduce((highest, value) => Math.max(highest, value), 0) + 1
}

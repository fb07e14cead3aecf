/*
 * Turns a work order into lists of texts, either from the editor's state or from the service's
 * record, so that the two can be compared entry by entry. Both readers fill the same parts through
 * the same small helpers. The differences between two readings become a list of changes, and each
 * change can then be checked against another reading.
 */
import type { RootState } from '@/core/root/rootState'
import { selectValues } from '@/features/workorders/draft/selectors'
import type { RecordOf } from '../../../../service/records/kinds'

/** For tests: what a person reads of a work order, as texts by value. A list has a text for each entry. */
export type Reading = Readonly<Record<string, readonly string[]>>

/** An entry that one of two readings has, and the other hasn't. */
export interface Change {
  readonly part: string
  readonly entry: string
  /**
   * True for an entry that only the later reading has, false for one that only the earlier reading
   * has.
   */
  readonly isThere: boolean
}

const FIELDS = ['meter', 'key', 'office'] as const

/**
 * Any falsy value gives an empty list, so null, an empty string and 0 all read as nothing; the
 * number 12 reads as "12".
 */
const one = (value: unknown) => (value ? [typeof value === 'string' ? value : JSON.stringify(value)] : [])

/**
 * A listed field that the order lacks still gets its part, with an empty list; fields with other
 * ids are dropped.
 */
const fieldsOf = (entries: readonly { id: string; value?: unknown }[]) =>
  Object.fromEntries(FIELDS.map((id) => [`field ${id}`, one(entries.find((entry) => entry.id === id)?.value)]))

/**
 * Without a price the text ends in "at undefined", which still compares equal between readings.
 */
const lineText = (quantity: number, name: unknown, price?: { amount: number } | null) =>
  `${quantity} ${String(name)} at ${price?.amount}`

export function readEditor(state: RootState, pictures: readonly string[]): Reading {
  const { customer, location, department_id, phase, time = [], materials = [], ...values } = selectValues(state)
  return {
    title: one(values.title),
    description: one(values.description),
    distance: one(values.distance?.value),
    customer: one(customer?.id),
    city: one(location?.city),
    department: one(department_id),
    project: one(phase?.project_id),
    phase: one(phase?.milestone_id),
    hours: time.map(({ duration }) => String(duration)),
    // A product that was just picked has no price of its own yet, but that of the list that it was picked from.
    products: materials.map((line) => lineText(line.quantity, line.name, line.unit_price ?? line.selling_price)),
    ...fieldsOf(values.custom_fields ?? []),
    pictures: [...pictures].sort(),
  }
}

export const readService = (order: RecordOf<'workOrders'>, pictures: readonly string[]): Reading => ({
  title: one(order.title),
  description: one(order.description),
  distance: one(order.distance?.value),
  customer: one(order.customer?.id),
  city: one(order.location?.city),
  department: one(order.department?.id),
  project: one(order.project?.id),
  phase: one(order.milestone?.id),
  hours: order.time.map(({ duration }) => String(duration)),
  products: order.materials.map((line) => lineText(line.quantity, line.name, line.unit_price)),
  ...fieldsOf(order.custom_fields.map(({ definition, value }) => ({ id: definition.id, value }))),
  pictures: [...pictures].sort(),
})

export const isList = (part: string): boolean => ['hours', 'products', 'pictures'].includes(part)

/**
 * Takes out one match per entry, so duplicates count: ['2', '2'] without ['2'] leaves ['2'].
 */
function without(entries: readonly string[], others: readonly string[]) {
  const left = [...entries]
  for (const entry of others) if (left.includes(entry)) left.splice(left.indexOf(entry), 1)
  return left
}

/**
 * Goes by the parts of the later reading. A title that goes from A to B gives two changes: B is
 * there, A isn't.
 */
export const changesBetween = (before: Reading, after: Reading): Change[] =>
  Object.entries(after).flatMap(([part, entries]) => [
    ...without(entries, before[part] ?? []).map((entry) => ({ part, entry, isThere: true })),
    ...without(before[part] ?? [], entries).map((entry) => ({ part, entry, isThere: false })),
  ])

/**
 * A part that the reading lacks gives undefined, which equals neither true nor false, so the
 * answer is false for both kinds of change.
 */
export const says = (reading: Reading, { part, entry, isThere }: Change): boolean =>
  reading[part]?.includes(entry) === isThere

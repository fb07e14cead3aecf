/** The call `list`, the same for every kind: filters, search term, order, pages and included records. */
import type { Kind, RecordOf } from '../records/kinds'
import { lookUp, type Store } from '../store'
import { sortedBy } from './collection'
import type { Context } from './context'
import { includeFields, method, replyWith, type Includes, type Method } from './method'
import { either, list, object, oneOf, optional, such, text, type Ref, type Schema } from './schema'
import { foldedNames, wordsOf } from './search'

type Test<T> = (record: T) => boolean

/**
 * The value is typed never so that filters for different value types fit in one set of rules.
 * listOf casts each value after its schema has read it.
 */
export interface Filter<T> {
  schema: Schema<unknown>
  /** Gives the test for a value, or undefined when every record passes. */
  test: (value: never, context: Context) => Test<T> | undefined
  /** A quick way to the few records that can pass, where there are very many. */
  among?: (value: never, context: Context) => readonly object[]
}

/**
 * Ties the type that the schema reads to the one that the test takes, a link that Filter itself
 * does not keep.
 */
export const where = <V, T>(
  schema: Schema<V>,
  test: (value: V, context: Context) => Test<T> | undefined,
  among?: (value: V, context: Context) => readonly object[],
): Filter<T> => ({ schema, test, among })

/**
 * The set is built once for a call, so each record costs one lookup however many ids are wanted.
 */
export const ids: Filter<{ id: string }> = where(list(text), (wanted: string[]) => {
  const set = new Set(wanted)
  return (record) => set.has(record.id)
})

/** Searches a record's own names and those of the records it belongs to, such as a deal's customer. */
export const term = <T extends object>(related: (record: T, store: Store) => (Ref | null | undefined)[] = () => []) =>
  where(text, (value: string, { store }): Test<T> | undefined => {
    const words = wordsOf(value)
    // A search without words lets every record pass.
    if (words.length === 0) return undefined
    return (record) => {
      const own = foldedNames(record)
      // Each word has to be found somewhere, but not all in one place. For "anna offer", a deal
      // named "Offer" still misses "anna", which its customer Anna then supplies.
      const missing = words.filter((word) => !own.includes(word))
      if (missing.length === 0) return true
      // Related records are looked up only when the record's own names are not enough. A reference
      // that is empty or leads nowhere counts as having no names.
      const others = related(record, store)
        .map((reference) => reference && lookUp(store, reference.type, reference.id))
        .map((other) => (other ? foldedNames(other) : ''))
      return missing.every((word) => others.some((names) => names.includes(word)))
    }
  })

/**
 * The type is compared too, since a contact and a company are told apart by it. A missing first
 * reference is never the same.
 */
export const isSame = (a: Ref | null | undefined, b: Ref) => a?.id === b.id && a.type === b.type

interface Rules<T> {
  filters?: Record<string, Filter<T>>
  /** Fields to sort by. */
  sorts?: Record<string, (record: T, store: Store) => string | number>
  include?: Includes<T>
}

const size = such<number>(
  'must be a whole number from 1 to 100',
  () => 100,
  (v) => Number.isInteger(v) && Number(v) >= 1 && Number(v) <= 100,
)
const pageNumber = such<number>(
  'must be a whole number from 1',
  () => 1,
  (v) => Number.isInteger(v) && Number(v) >= 1,
)

/**
 * The schema is built once from the rules, when the group is set up. Each call then filters,
 * sorts, cuts out the page and adds the included records, in that order.
 */
export function listOf<K extends Kind>(
  kind: K,
  { filters = {}, sorts = {}, include = {} }: Rules<RecordOf<K>> = {},
): Method {
  const sortFields = Object.keys(sorts)
  // With no sort fields the list of choices is empty, so any field is refused with the second
  // message.
  const sortField = such<string>(
    sortFields.length > 0 ? `must be one of: ${sortFields.join(', ')}` : 'cannot be chosen here',
    () => '',
    (value) => sortFields.includes(value as string),
  )
  const sort = object({ field: sortField, order: optional(oneOf('asc', 'desc')) })
  const schema = object({
    filter: optional(
      object(Object.fromEntries(Object.entries(filters).map(([name, filter]) => [name, optional(filter.schema)]))),
    ),
    page: optional(object({ size: optional(size), number: optional(pageNumber) })),
    sort: optional(either(list(sort), sort, Array.isArray)),
    ...includeFields,
  })
  return method(schema, ({ filter = {}, page, sort: order, ...asked }, context) => {
    // A test of undefined lets everything pass and is dropped, so a list may end up with no tests
    // at all.
    const tests = Object.entries(filter)
      .map(([name, value]) => filters[name]?.test(value as never, context))
      .filter((test) => test !== undefined)
    // Only the first given filter with a quick way is used. Its own test still runs below with the
    // others, so the quick way may give too many records but must not leave out one that passes.
    const quick = Object.entries(filter).find(([name]) => filters[name]?.among)
    const few = quick && filters[quick[0]]?.among?.(quick[1] as never, context)
    let records = (few ?? context.store[kind].all()) as readonly RecordOf<K>[]
    if (tests.length > 0) records = records.filter((record) => tests.every((test) => test(record)))
    // One sort, a list of them or none all become a list here, of which the first entry decides
    // the order.
    const [first] = [order ?? []].flat()
    const keyOf = first && sorts[first.field]
    if (keyOf) records = sortedBy(records, (record) => keyOf(record, context.store), first.order === 'desc')
    // Pages are cut after filtering and sorting, so that they count only matching records. Page 3
    // with a size of 20 takes the positions 40 to 59, and a page past the end is empty. Without a
    // page, the whole list is given.
    if (page) {
      const { size: length = 100, number = 1 } = page
      records = records.slice((number - 1) * length, number * length)
    }
    return replyWith(kind, records, asked, include, context)
  })
}

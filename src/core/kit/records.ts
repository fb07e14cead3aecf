import { OrderedMap } from 'immutable'

/**
 * Records by id, as every store keeps them: an ordered immutable map of plain, never changed records.
 * How a reply joins what is stored is a choice of each action, so every rule has its own name.
 */
export type RecordsById<R> = OrderedMap<string, R>

/** A collection as it comes in: a list, or the ordered map that the API client makes of a reply. */
export type Collection<R> = readonly R[] | ReadonlyMap<string, R>

interface Identified {
  readonly id: string
}

export const noRecords = <R>(): RecordsById<R> => OrderedMap<string, R>()

export const toList = <R>(records: Collection<R> | null | undefined): readonly R[] =>
  !records ? [] : Array.isArray(records) ? records : [...(records as ReadonlyMap<string, R>).values()]

export const toIds = (records: Collection<Identified> | null | undefined): string[] =>
  toList(records).map((record) => record.id)

/** Replace: the record takes the place of the stored one of its id, whole. */
export const replaceRecord = <R extends Identified>(byId: RecordsById<R>, record: R): RecordsById<R> =>
  byId.set(record.id, record)

/** Shallow: each incoming record takes the place of the stored one of its id; the others stay. */
export const mergeRecords = <R extends Identified>(
  byId: RecordsById<R>,
  records: Collection<R> | null | undefined,
): RecordsById<R> =>
  byId.withMutations((next) => {
    for (const record of toList(records)) next.set(record.id, record)
  })

/**
 * Deep: nested records are merged field by field at every depth, fields that the incoming record lacks are kept,
 * lists and plain values are taken from the incoming record. This is how a list brings records that can be edited: it may
 * come while a detail is open, and a save would clear the fields that it had taken away.
 */
export const mergeRecordsDeeply = <R extends Identified>(
  byId: RecordsById<R>,
  records: Collection<R> | null | undefined,
): RecordsById<R> =>
  byId.withMutations((next) => {
    for (const record of toList(records)) {
      const stored = next.get(record.id)
      next.set(record.id, stored ? mergeDeeply(stored, record) : record)
    }
  })

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** The merge of one pair; gives the stored object back when nothing differs, so that selectors stay quiet. */
function mergeDeeply<T>(stored: T, incoming: T): T {
  if (!isRecord(stored) || !isRecord(incoming)) return incoming
  let next: Record<string, unknown> = stored
  for (const [key, value] of Object.entries(incoming)) {
    const merged = Object.hasOwn(stored, key) ? mergeDeeply(stored[key], value) : value
    if (merged === stored[key] && Object.hasOwn(stored, key)) continue
    if (next === stored) next = { ...stored }
    next[key] = merged
  }
  return next as T
}

/** Index: ids filed under a key are joined to those already there, each once. */
export const joinIds = (stored: readonly string[] | undefined, incoming: readonly string[]): readonly string[] => [
  ...new Set([...(stored ?? []), ...incoming]),
]

/** Tells a record from the empty one that some selectors give while it isn't in the store. */
export const isStored = <R extends Identified>(record: Partial<R>): record is R => record.id !== undefined

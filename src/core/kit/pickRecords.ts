import type { RecordsById } from '@/core/kit/records'

/** Passing a record by is that much cheaper than looking one up by its id. */
const LOOK_UP = 8

const placesByIds = new WeakMap<readonly string[], ReadonlyMap<string, number>>()

/** The place of each id in its list, worked out once a list. */
function placesOf(ids: readonly string[]) {
  const known = placesByIds.get(ids)
  if (known) return known
  const places = new Map(ids.map((id, place) => [id, place]))
  placesByIds.set(ids, places)
  return places
}

/**
 * The records of a list, in its order, with nothing in the place of one that isn't there. Made for lists of thousands:
 * those go through the store once instead of asking it for each record. Every id may stand in the list once.
 */
export function findRecords<R>(byId: RecordsById<R>, ids: readonly string[]): readonly (R | undefined)[] {
  if (ids.length * LOOK_UP < byId.size) return ids.map((id) => byId.get(id))
  const places = placesOf(ids)
  const records = ids.map((): R | undefined => undefined)
  byId.forEach((record, id) => {
    const place = places.get(id)
    if (place !== undefined) records[place] = record
  })
  return records
}

/** The same without the empty places. */
export const pickRecords = <R>(byId: RecordsById<R>, ids: readonly string[]): readonly R[] =>
  findRecords(byId, ids).filter((record): record is R => record !== undefined)

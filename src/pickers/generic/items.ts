// A picker looks into an item only to tell it from others.

const fieldOf = (item: unknown, field: string): unknown =>
  (typeof item === 'object' && item !== null && Reflect.get(item, field)) || undefined

/** A `key` goes before the id: several rows may stand for one record, or for none. */
export const idOf = (item: unknown) => fieldOf(item, 'key') ?? fieldOf(item, 'id')
export const nameOf = (item: unknown) => fieldOf(item, 'name')

/**
 * Records are the same by their ids, unless they say that they are of different kinds: a contact and a colleague may have
 * one id. All else, also a record without an id, is only itself.
 */
export function isSame(one: unknown, other: unknown) {
  if (!idOf(one)) return one === other
  const [kind, otherKind] = [fieldOf(one, 'type'), fieldOf(other, 'type')]
  return idOf(one) === idOf(other) && (!kind || !otherKind || kind === otherKind)
}

/** The rows beside the pinned choice. */
export const without = <Item>(items: readonly Item[], chosen: unknown) =>
  chosen ? items.filter((item) => !isSame(item, chosen)) : items

/** Forms keep "no choice" as an empty record. */
export const ifIdentified = <R extends { readonly id?: string }>(record: R | null | undefined) =>
  record?.id ? record : undefined

/** References and lists of them come as new objects with each reply. */
const isSameValue = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && JSON.stringify(one) === JSON.stringify(other))

const isSame = <T extends object>(one: T, other: T) => {
  const keys = Object.keys(one) as (keyof T)[]
  return keys.length === Object.keys(other).length && keys.every((key) => isSameValue(one[key], other[key]))
}

/**
 * For selectors that make their items anew: an item whose fields are all as before comes back as the same object, and a
 * list of such items as the same list. Rows in `memo` are then drawn again only when their own data has changed.
 */
export function keepSameItems<T extends { readonly id: string }>() {
  let last: readonly T[] = []
  return (items: readonly T[]): readonly T[] => {
    const known = new Map(last.map((item) => [item.id, item]))
    const next = items.map((item) => {
      const before = known.get(item.id)
      return before && isSame(before, item) ? before : item
    })
    const hasChanged = next.length !== last.length || next.some((item, place) => item !== last[place])
    if (hasChanged) last = next
    return last
  }
}

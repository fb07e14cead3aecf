import { valueKey } from '@/core/kit/byValue'

type Gist<Item> = (item: Item) => unknown

/** The entries of one list that another lacks. Two equal entries count as two. */
export function without<Item>(list: readonly Item[], others: readonly Item[], gist: Gist<Item>): Item[] {
  const left = others.map((item) => valueKey(gist(item)))
  return list.filter((item) => {
    const place = left.indexOf(valueKey(gist(item)))
    if (place >= 0) left.splice(place, 1)
    return place < 0
  })
}

/** For entries without an id: an edit takes one out and adds another, so two people's edits of one entry both stay. */
export const mergeLists =
  <Item>(gist: Gist<Item>) =>
  (
    mine: readonly Item[] | undefined,
    from: readonly Item[] = [],
    to: readonly Item[] = [],
  ): readonly Item[] | undefined => {
    const [removed, added] = [without(from, to, gist), without(to, from, gist)]
    if (removed.length + added.length === 0) return mine
    return unlessEmpty([...without(mine ?? [], removed, gist), ...added])
  }

/** A list without entries is left out. */
export const unlessEmpty = <Item>(list: readonly Item[] | undefined) => (list?.length ? list : undefined)

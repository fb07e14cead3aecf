import { idOf, nameOf } from '@/pickers/generic/items'
import type { SelectSection, SelectTabConfig } from '@/pickers/types'

/**
 * One line of a picker's list. Headers, the items chosen before and the rows all stand in one flat list, which can then
 * be virtualised as a whole in either look.
 */
export type Entry<Item> = { readonly key: string } & (
  | { readonly kind: 'row'; readonly item: Item; readonly isFirst: boolean; readonly isLast: boolean }
  | { readonly kind: 'header'; readonly section: SelectSection<Item> }
)

const defaultKey = (item: unknown) => String(idOf(item) ?? nameOf(item) ?? item)

/** The rows of one box. A list of options may hold a text twice; its keys may not. */
export function rowEntries<Item>(group: string, items: readonly Item[], keyOf: (item: Item) => string = defaultKey) {
  const taken = new Set<string>()
  return items.map((item, index): Entry<Item> => {
    const own = keyOf(item)
    const key = taken.has(own) ? `${own}/${index}` : own
    taken.add(key)
    return { kind: 'row', key: `${group}/${key}`, item, isFirst: index === 0, isLast: index === items.length - 1 }
  })
}

/** What a tab lists. Only the rows of a flat list are narrowed. */
export function tabEntries<Item>(tab: SelectTabConfig<Item>, isListed?: (item: Item) => boolean): Entry<Item>[] {
  const keyOf = tab.keyExtractor
  if (tab.listType !== 'SECTION_LIST') {
    const items = tab.data ?? []
    return rowEntries('row', isListed ? items.filter(isListed) : items, keyOf)
  }
  return (tab.data ?? []).flatMap((section, index) => {
    const key = `section/${section.key ?? index}`
    return [{ kind: 'header', key, section }, ...rowEntries(key, section.data, keyOf)]
  })
}

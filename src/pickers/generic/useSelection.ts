import { useCallback, useState } from 'react'
import { isSame } from '@/pickers/generic/items'

const including = <Item>(items: readonly Item[], added: readonly Item[]) => [
  ...items,
  ...added.filter((item) => !items.some((other) => isSame(item, other))),
]

/** The choice of a multiple-choice picker while it is open. */
export function useSelection<Item>(given: readonly Item[]) {
  // `before` is the part of the choice that came from the caller: it stands on top.
  const [selection, setSelection] = useState({ before: given, chosen: given, givenCount: given.length })

  if (given.length !== selection.givenCount) {
    const added = given.slice(selection.givenCount)
    setSelection({
      before: including(selection.before, added),
      chosen: including(selection.chosen, added),
      givenCount: given.length,
    })
  }

  const toggle = useCallback(
    (item: Item) =>
      setSelection((current) => {
        const isOther = (other: Item) => !isSame(item, other)
        return current.chosen.every(isOther)
          ? { ...current, chosen: [...current.chosen, item] }
          : { ...current, before: current.before.filter(isOther), chosen: current.chosen.filter(isOther) }
      }),
    [],
  )
  return { before: selection.before, chosen: selection.chosen, toggle }
}

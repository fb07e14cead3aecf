import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/root/rootState'

/** Reads through a factory's selector, which is made once for each id: `useSelectorFor(dealDetailSelectorFactory, id)`. */
export const useSelectorFor = <Id extends string, T>(
  factory: (id: Id) => (state: RootState) => T,
  id: NoInfer<Id>,
): T => useSelector(useMemo(() => factory(id), [factory, id]))

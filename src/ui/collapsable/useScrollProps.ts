import { createContext, useContext, useEffect } from 'react'
import type { Collapse, ScrollProps } from './collapse'

export const CollapseContext = createContext<Collapse | undefined>(undefined)

/**
 * What a list or scroll view takes over, so that the bar above it folds away while it scrolls:
 * `<FlatList {...useScrollProps()} />`. Nothing where there is no such bar.
 */
export function useScrollProps(): ScrollProps | undefined {
  const collapse = useContext(CollapseContext)
  useEffect(() => collapse?.startOver, [collapse])
  return collapse?.scrollProps
}

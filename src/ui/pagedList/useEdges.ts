import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useTabletMode } from '@/ui/layout/useTabletMode'

/** The lines around the rows of a section: none, at both sides, or all round, then with square or with round corners. */
export type Edges = 'none' | 'sides' | 'square' | 'round'

interface EdgesOptions {
  /** The list goes by the window's width alone. */
  ignoresTabletMode?: boolean
  /** Its rows stand under no titles. */
  isFlat?: boolean
}

/**
 * In tablet mode the rows of a section stand apart from a window that is wider than they grow, and have lines at their
 * sides in any other. Else they span the window. A flat list that goes by the width alone is a card in any window.
 */
export function useEdges({ ignoresTabletMode, isFlat }: EdgesOptions = {}): Edges {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  if (hasReachedMaxWidth && (isTabletMode || ignoresTabletMode)) return 'round'
  if (ignoresTabletMode) return isFlat ? 'square' : 'none'
  return isTabletMode ? 'sides' : 'none'
}

/*
 * Draws one list row's share of its section's outline, so that rows laid one below the other make
 * up a box with no view around them all. `edges` says which outline the section has, and the row's
 * place in it says which parts of that outline fall to this row. In a 'round' section of three
 * rows the middle one has borders at its sides alone.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import type { Edges } from './useEdges'

/** Where a row stands in its section. */
export interface RowPlace {
  isFirst: boolean
  isLast: boolean
  edges: Edges
}

/** What is around each row of a `PagedSectionList`: the line below it, and its part of the section's edges. */
export function SectionRow({ isFirst, isLast, edges, children }: RowPlace & { children: ReactNode }) {
  // A boxed last row closes with its bottom border, so it gets no divider; for 'none' and 'sides'
  // the wide one ends the section.
  const isBox = edges === 'square' || edges === 'round'
  const isRound = edges === 'round'
  return (
    <View
      style={[
        styles.row,
        edges !== 'none' && styles.sides,
        isBox && isFirst && [styles.top, isRound && styles.roundTop],
        isBox && isLast && [styles.bottom, isRound && styles.roundBottom],
      ]}
    >
      {children}
      {isLast ? !isBox && <Divider wide /> : <Divider />}
    </View>
  )
}

const line = Metrics.lineWidth
const radius = Metrics.gridSize / 2

const styles = StyleSheet.create({
  row: { backgroundColor: Tints.neutralLightest },
  sides: { borderLeftWidth: line, borderRightWidth: line, borderColor: Tints.neutral },
  top: { borderTopWidth: line },
  bottom: { borderBottomWidth: line },
  roundTop: { borderTopLeftRadius: radius, borderTopRightRadius: radius },
  roundBottom: { borderBottomLeftRadius: radius, borderBottomRightRadius: radius },
})

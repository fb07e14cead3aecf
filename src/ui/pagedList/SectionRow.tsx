import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** Where a row stands in its section. */
export interface RowPlace {
  isFirst: boolean
  isLast: boolean
  /** In a wide window the rows of a section together make a box. */
  isInBox: boolean
}

/** What is around each row of a `PagedSectionList`: the lines between rows, and its part of the box. */
export const SectionRow = ({ isFirst, isLast, isInBox, children }: RowPlace & { children: ReactNode }) => (
  <View
    style={[styles.row, isInBox && styles.sides, isInBox && isFirst && styles.top, isInBox && isLast && styles.bottom]}
  >
    {children}
    {isLast ? !isInBox && <Divider wide /> : <Divider />}
  </View>
)

const radius = Metrics.gridSize / 2
const line = Metrics.lineWidth

const styles = StyleSheet.create({
  row: { backgroundColor: Tints.neutralLightest },
  sides: { borderLeftWidth: line, borderRightWidth: line, borderColor: Tints.neutral },
  top: { borderTopWidth: line, borderTopLeftRadius: radius, borderTopRightRadius: radius },
  bottom: { borderBottomWidth: line, borderBottomLeftRadius: radius, borderBottomRightRadius: radius },
})

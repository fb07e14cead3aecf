/*
 * Gives overview and form sections a grey heading row with a line under it, and a bare spacer for
 * sections without a heading. The line is on by default and is switched off separately for each of
 * the two.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { Meta } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SectionDivider } from './SectionDivider'

interface OverviewHeaderProps {
  children?: ReactNode
  noBorder?: boolean
  centered?: boolean
}

/**
 * `centered` works through padding alone, as the contents stay aligned to the bottom: 15 above, a
 * title line of 18 and 15 below make exactly the least height of 48, so one line sits in the
 * middle.
 */
export const OverviewHeader = ({ children, noBorder = false, centered = false }: OverviewHeaderProps) => (
  <>
    <View style={[styles.row, centered && styles.centered]}>{children}</View>
    {!noBorder && <Divider wide />}
  </>
)

/**
 * The children must be one string, because they are turned into capitals here; elements or a list
 * of texts would fail.
 */
export const OverviewHeaderTitle = ({ children, numberOfLines }: { children: string; numberOfLines?: number }) => (
  <Meta accessibilityRole="header" numberOfLines={numberOfLines} style={styles.title}>
    {children.toUpperCase()}
  </Meta>
)

/** The space above a section that has no header of its own. */
export const EmptyHeader = ({ hideBottomBorder = false }: { hideBottomBorder?: boolean }) => (
  <>
    <SectionDivider />
    {!hideBottomBorder && <Divider wide />}
  </>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 48,
    padding: Metrics.gridSize,
    backgroundColor: Tints.neutralLight,
  },
  centered: { paddingVertical: 15 },
  title: {
    flex: 1,
    paddingHorizontal: Metrics.gridSize,
    fontFamily: fontFamily.BOLD,
    fontSize: 12,
    fontWeight: boldWeight('bold'),
    lineHeight: 18,
    letterSpacing: 0.6,
  },
})

/*
 * Builds the head of a detail section: a row for a title and a counter, with a grey band and a
 * line above it where sections are stacked. In tablet mode both are left out, as each section is
 * then a box of its own. With a press handler the whole header becomes one button; without one it
 * is plain layout.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SectionDivider } from './SectionDivider'

interface DetailHeaderProps {
  children?: ReactNode
  onPress?: () => void
  /**
   * Counts only together with `onPress`, since a header without it cannot be pressed anyway.
   */
  disabled?: boolean
  /** Of a header that opens and shuts its section. */
  isOpen?: boolean
  /** The first section of a screen has no band above it. */
  isTop?: boolean
}

/**
 * The band and the line are decided separately: the first section of a screen loses the band but
 * keeps its line.
 */
export function DetailHeader({ children, onPress, disabled = false, isOpen, isTop = false }: DetailHeaderProps) {
  const isTabletMode = useTabletMode()
  const header = (
    <>
      {!isTabletMode && !isTop && <SectionDivider />}
      {!isTabletMode && <Divider wide />}
      <View style={styles.row}>{children}</View>
    </>
  )
  // The band and the line are part of what is wrapped below, so they belong to the touch area too.
  if (!onPress) return header
  return (
    <TouchableOpacity accessibilityRole="button" aria-expanded={isOpen} disabled={disabled} onPress={() => onPress()}>
      {header}
    </TouchableOpacity>
  )
}

/**
 * Takes all the width left in the row, which pushes a counter after it to the right edge.
 */
export const DetailHeaderTitle = ({ children }: { children?: ReactNode }) => (
  <Title accessibilityRole="header" style={styles.title}>
    {children}
  </Title>
)

interface DetailHeaderCounterProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/**
 * The box has least sizes only, so a long number or larger system text widens it instead of being
 * cut off.
 */
export const DetailHeaderCounter = ({ children, style, textStyle }: DetailHeaderCounterProps) => (
  <View style={[styles.counter, style]}>
    <Meta style={[styles.count, textStyle]}>{children}</Meta>
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingHorizontal: Metrics.gridSize,
    paddingVertical: 10,
    backgroundColor: Tints.neutralLightest,
  },
  title: { flex: 1, paddingHorizontal: Metrics.gridSize, fontSize: 18 },
  counter: {
    minWidth: 3 * Metrics.gridSize,
    minHeight: 3 * Metrics.gridSize,
    marginLeft: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Tints.neutralDarkest,
  },
  count: { fontSize: 12, fontWeight: '500', color: Tints.neutralLightest },
})

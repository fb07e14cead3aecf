/*
 * Lays out the inside of a header: a row with the titles centred in it and a slot at either edge.
 * The slots are positioned absolutely, so they take no room from the titles. Instead each reports
 * its width through the header's context, the header keeps the larger one as `titlePadding`, and
 * the title pads both its sides by it.
 */
import type { ReactNode } from 'react'
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { type HeaderSlot, useHeaderTheme } from './theme'

interface PartProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

export function HeaderRow({ children, style }: PartProps) {
  const { light } = useHeaderTheme()
  return <View style={[styles.row, light && styles.lightRow, style]}>{children}</View>
}

export const HeaderTitleGroup = ({ children }: { children?: ReactNode }) => (
  <View style={styles.titleGroup}>{children}</View>
)

interface TitleProps {
  children?: ReactNode
  /** A record's title, which may stand nowhere else: as many lines as it needs. */
  isWhole?: boolean
  style?: StyleProp<TextStyle>
}

/**
 * The same padding on both sides keeps the title centred even when the slots differ. With a grid
 * step of 8, a wider slot of 120 gives 120 - 24 = 96. As long as no width is known, or outside a
 * header, the padding is 32. A `numberOfLines` of 0 means no limit, so `isWhole` overrides the
 * limits of both looks.
 */
export function HeaderTitle({ children, isWhole, style }: TitleProps) {
  const { light, titlePadding } = useHeaderTheme()
  // The title's own inset and the slot's side margin leave 8 between the wider slot and the text.
  const paddingHorizontal = titlePadding ? titlePadding - 3 * Metrics.gridSize : 4 * Metrics.gridSize
  return (
    <View style={styles.title}>
      <Title
        accessibilityRole="header"
        // A modal's title has little room between two words, and only it says what the modal is for.
        numberOfLines={isWhole ? 0 : light ? 2 : 1}
        style={[styles.titleText, light && styles.lightTitleText, { paddingHorizontal }, style]}
      >
        {children}
      </Title>
    </View>
  )
}

/**
 * Takes no account of `titlePadding`: a subtitle has only its own fixed inset.
 */
export function HeaderSubtitle({ children, style }: PartProps) {
  const { light } = useHeaderTheme()
  return (
    <View style={[styles.subtitle, style]}>
      <Meta style={{ color: light ? Tints.neutralDarkest : Tints.tealLight }}>{children}</Meta>
    </View>
  )
}

export const HeaderLeft = ({ children }: { children?: ReactNode }) => (
  <Slot name="leftContentWidth" style={styles.left}>
    {children}
  </Slot>
)

export const HeaderRight = ({ children }: { children?: ReactNode }) => (
  <Slot name="rightContentWidth" style={styles.right}>
    {children}
  </Slot>
)

/**
 * The width is known only after the first layout, so the title is first drawn with the default
 * padding and then again with the reported one. The context's default has no `onLayout`, hence the
 * optional call: a slot outside a header still renders.
 */
function Slot({ name, style, children }: PartProps & { name: HeaderSlot }) {
  const { onLayout } = useHeaderTheme()
  const report = (event: LayoutChangeEvent) => onLayout?.(name, event.nativeEvent.layout.width)
  return (
    <View onLayout={report} style={[styles.slot, style]}>
      {children}
    </View>
  )
}

/**
 * The slots need their `zIndex`: the title group spans the whole row and comes after the left
 * slot, so it would otherwise lie over that slot's buttons.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    minHeight: 5 * Metrics.gridSize,
    paddingBottom: 2 * Metrics.gridSize,
    backgroundColor: Tints.tealDarkest,
  },
  lightRow: { backgroundColor: Tints.neutralLight },
  titleGroup: { flex: 1, alignItems: 'center' },
  title: { maxWidth: '100%', marginBottom: 0.5 * Metrics.gridSize, paddingHorizontal: 2 * Metrics.gridSize },
  titleText: {
    lineHeight: 24,
    includeFontPadding: false,
    textAlign: 'center',
    textAlignVertical: 'center',
    color: Tints.neutralLightest,
  },
  lightTitleText: { color: Tints.tealDarkest },
  subtitle: { maxWidth: '100%', marginBottom: Metrics.gridSize, paddingHorizontal: Metrics.gridSize },
  slot: { position: 'absolute', top: 0, zIndex: 1, flexDirection: 'row' },
  left: { left: 0 },
  right: { right: 0 },
})

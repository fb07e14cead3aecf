import { type ReactNode, useCallback, useMemo, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { HeaderBackButton, HeaderButton, HeaderTextButton } from './buttons'
import { HeaderLeft, HeaderRight, HeaderRow, HeaderSubtitle, HeaderTitle, HeaderTitleGroup } from './parts'
import { type HeaderSlot, ThemeProvider } from './theme'

interface HeaderProps {
  children?: ReactNode
  light?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * The bar at the top of screens and modals. Most are a `TitleBar`; one that holds something else is put together:
 * `<Header><Header.Row><Header.Left/><Header.TitleGroup/><Header.Right/></Header.Row></Header>`.
 * The slots report their widths, and the title pads itself by the wider one.
 */
export function Header({ children, light, style }: HeaderProps) {
  // A slot that goes away leaves its width, so the title doesn't jump when a button comes and goes.
  const [widths, setWidths] = useState({ leftContentWidth: 0, rightContentWidth: 0 })
  const onLayout = useCallback(
    (slot: HeaderSlot, width: number) =>
      setWidths((known) => (known[slot] === width ? known : { ...known, [slot]: width })),
    [],
  )
  const titlePadding = Math.max(widths.leftContentWidth, widths.rightContentWidth)
  const theme = useMemo(() => ({ light, onLayout, titlePadding }), [light, onLayout, titlePadding])
  return (
    <ThemeProvider value={theme}>
      <View style={[styles.header, light && styles.light, style]}>{children}</View>
    </ThemeProvider>
  )
}

Header.Row = HeaderRow
Header.Title = HeaderTitle
Header.TitleGroup = HeaderTitleGroup
Header.Left = HeaderLeft
Header.Right = HeaderRight
Header.Button = HeaderButton
Header.BackButton = HeaderBackButton
Header.TextButton = HeaderTextButton
Header.Subtitle = HeaderSubtitle

const styles = StyleSheet.create({
  header: { zIndex: 1, paddingTop: 1.5 * Metrics.gridSize, backgroundColor: Tints.tealDarkest },
  light: { backgroundColor: Tints.neutralLight },
})

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface DividerProps {
  /** Full width; otherwise the line starts 16 from the left. */
  wide?: boolean
  /** A paler wide line. */
  light?: boolean
  /** A full-width line for dark headers. */
  dark?: boolean
  /** Style of the block around an inset line. */
  backgroundStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/** The line between list items and sections. `KitDivider` is the one of the controls kit. */
export function Divider({ wide, light, dark, backgroundStyle, style }: DividerProps) {
  if (wide) return <View style={[styles.line, light ? styles.light : styles.wide, style]} />
  if (dark) return <View style={[styles.line, styles.dark, style]} />
  return (
    <View style={backgroundStyle}>
      <View style={[styles.line, styles.light, styles.inset, style]} />
    </View>
  )
}

const styles = StyleSheet.create({
  // A border: browsers draw it equally thick everywhere, which a height they don't.
  line: { borderTopWidth: Metrics.lineWidth },
  wide: { borderColor: Tints.neutralDark },
  light: { borderColor: Tints.neutral },
  dark: { borderColor: Tints.tealDark },
  inset: { marginLeft: 2 * Metrics.gridSize },
})

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface DividerProps {
  color?: string
  /** Full width; otherwise the line starts 16 from the left. */
  wide?: boolean
  dark?: boolean
  /** A thick separator of two lines and a band; the other properties don't count. */
  big?: boolean
  /** Fill behind the line, seen in the inset. */
  background?: string
  /** Adds margins; the line stays 1 high. */
  style?: StyleProp<ViewStyle>
}

/** The line of the controls kit, under fields and in the company's contacts. Most screens use `Divider`. */
export function Divider(props: DividerProps) {
  const { color = Tints.neutralDark, wide, dark, big, background = Tints.transparent, style } = props
  if (big)
    return (
      <View>
        <Divider wide />
        <View style={styles.band} />
        <Divider wide />
      </View>
    )
  return (
    <View style={{ backgroundColor: background }}>
      <View
        style={[style, styles.line, { backgroundColor: dark ? Tints.neutralDark : color }, !wide && styles.inset]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { height: 1 },
  inset: { marginLeft: 2 * Metrics.gridSize },
  band: { height: 7, backgroundColor: Tints.neutralLight },
})

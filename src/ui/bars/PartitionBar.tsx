import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Tints } from '@/ui/tokens/tints'

interface PartitionBarProps {
  /** Width of the bar, in percent of the track. */
  value?: number
  /** Distance of the bar's right end from the track's right end, in percent. */
  startedAt?: number
  backgroundColor?: string
  timeBarColor?: string
  style?: StyleProp<ViewStyle>
}

/** One part of a whole, at its place in the whole: a time record in its day. */
export function PartitionBar(props: PartitionBarProps) {
  const { value = 0, startedAt = 0, backgroundColor = Tints.neutral, timeBarColor = Tints.violetDark, style } = props
  return (
    <View style={[styles.track, style, { backgroundColor }]}>
      <View style={[getBarStyle(value, startedAt), { backgroundColor: timeBarColor }]} />
    </View>
  )
}

/** Corners are square where the bar touches an end of its track. */
function getBarStyle(value: number, startedAt: number): ViewStyle {
  const left = value + startedAt === 100 ? 0 : 3
  const right = startedAt === 0 ? 0 : 3
  return {
    position: 'absolute',
    height: '100%',
    width: `${value}%`,
    right: `${startedAt}%`,
    borderTopLeftRadius: left,
    borderBottomLeftRadius: left,
    borderTopRightRadius: right,
    borderBottomRightRadius: right,
  }
}

const styles = StyleSheet.create({
  track: { width: '100%', height: 6 },
})

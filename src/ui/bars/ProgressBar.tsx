import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Tints } from '@/ui/tokens/tints'

interface ProgressBarProps {
  /** The completed part, from 0 to 1. Nothing of nothing (not a number) counts as 0. */
  progress: number
  /** What the completed part is, for screen readers. */
  label: string
  style?: StyleProp<ViewStyle>
}

export function ProgressBar({ progress, label, style }: ProgressBarProps) {
  const completed = Math.min(Math.max(progress || 0, 0), 1)
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(completed * 100)}
      style={[styles.track, style]}
    >
      <View style={[styles.completed, { width: `${completed * 100}%` }]}>
        <View style={styles.fill} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height: 5, borderRadius: 5, backgroundColor: Tints.teal },
  completed: { height: '100%', borderRadius: 5, paddingRight: 3, backgroundColor: Tints.tealDarkest },
  fill: { flex: 1, borderRadius: 5, backgroundColor: Tints.mint },
})

/*
 * Draws one pressable circle above the lower right corner of its parent, or nothing where the app
 * doesn't have the Android look. An animated outer view holds the position and the shadow, and the
 * touchable inside it holds the colour, the icon and the press. A style from the caller lands on
 * the outer view, so whatever moves that view carries the whole button along.
 */
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { MotionView } from '@/ui/motion/MotionView'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface FloatingActionButtonProps {
  icon: ImageSourcePropType
  /** What a screen reader calls the button. */
  accessibilityLabel: string
  onPress: () => void
  /** Takes what `Collapsable` hands to `renderFAB`. */
  style?: StyleProp<ViewStyle>
}

/** The round add or edit button at the bottom right. iOS has it in the header instead. */
export function FloatingActionButton({ icon, accessibilityLabel, onPress, style }: FloatingActionButtonProps) {
  // Callers may render the button on either platform without asking first.
  if (!isAndroidLook) return null
  return (
    <MotionView style={[styles.place, style]}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        activeOpacity={0.7}
        onPress={() => onPress()}
        style={styles.button}
      >
        <Image source={icon} style={styles.icon} />
      </TouchableOpacity>
    </MotionView>
  )
}

/**
 * Shared by the outer view and the touchable, so that both have the same outline. A radius of 4
 * units is more than half of the 7 units of width, which makes the shape fully round.
 */
const circle: ViewStyle = {
  width: 7 * Metrics.gridSize,
  height: 7 * Metrics.gridSize,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 4 * Metrics.gridSize,
}

/**
 * The light ground of the outer view shows through while a press fades the button to 0.7, instead
 * of the content below.
 */
const styles = StyleSheet.create({
  place: {
    ...circle,
    position: 'absolute',
    right: 2 * Metrics.gridSize,
    bottom: 2 * Metrics.gridSize,
    backgroundColor: Tints.neutralLightest,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)',
  },
  button: { ...circle, backgroundColor: Tints.mint },
  icon: { tintColor: Tints.neutralLightest },
})

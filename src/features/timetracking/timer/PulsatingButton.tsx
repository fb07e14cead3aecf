import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { Icon } from '@/ui/buttons/ActionIcon'
import { Spinner } from '@/ui/feedback/Spinner'
import { MotionView, ripple } from '@/ui/motion/MotionView'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface PulsatingButtonProps {
  onPress: () => void
  /** The stop, or a save that it has to wait for, is under way. */
  isBusy: boolean
  style?: StyleProp<ViewStyle>
}

/** The stop button of a running timer. It sends out a fading ring every two seconds. */
export const PulsatingButton = ({ onPress, isBusy, style }: PulsatingButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={translate('alert.stop')}
    activeOpacity={0.7}
    disabled={isBusy}
    onPress={() => onPress()}
    style={[styles.touchArea, style]}
  >
    <View style={styles.circle}>
      <MotionView style={[styles.circle, styles.ring, pulse]} />
      <View>{isBusy ? <Spinner color={Tints.white} /> : <Icon icon={icons.stopFilled} color={Tints.white} />}</View>
    </View>
  </TouchableOpacity>
)

const SIZE = 5 * Metrics.gridSize
const pulse = ripple(3 / SIZE, 2000)

const styles = StyleSheet.create({
  touchArea: { padding: 2 },
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Tints.violetDarkest,
  },
  ring: { position: 'absolute', backgroundColor: Tints.violetLight },
})

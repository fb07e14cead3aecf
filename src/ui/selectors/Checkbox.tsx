import {
  type GestureResponderEvent,
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { icons } from '@/common/assets/images'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface CheckboxProps {
  checked?: boolean
  disabled?: boolean
  /** Makes the box pressable. Without it the row around the box takes the press. */
  onChange?: (checked: boolean, event: GestureResponderEvent) => void
  accessibilityLabel?: string
  style?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ImageStyle>
}

/** The tick box of multiple-choice lists: it shows what its owner says and changes nothing by itself. */
export function Checkbox(props: CheckboxProps) {
  const { checked = false, disabled = false, onChange, accessibilityLabel, style, iconStyle } = props
  const boxStyle = [styles.box, checked && styles.checked, disabled && styles.disabled, style]
  const state = { accessibilityRole: 'checkbox', accessibilityLabel, 'aria-checked': checked } as const
  const tick = checked ? (
    <Image
      source={icons.checkmarkSmall}
      resizeMode="contain"
      style={[styles.tick, disabled && styles.disabledTick, iconStyle]}
    />
  ) : null
  // A box without a name is only the picture of its row's state.
  if (!onChange)
    return (
      <View {...(accessibilityLabel ? state : undefined)} aria-disabled={disabled} style={boxStyle}>
        {tick}
      </View>
    )
  return (
    <TouchableOpacity
      {...state}
      {...pressBySpace}
      activeOpacity={1}
      disabled={disabled}
      onPress={(event) => onChange(!checked, event)}
      style={boxStyle}
    >
      {tick}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  box: {
    width: 3 * Metrics.gridSize,
    height: 3 * Metrics.gridSize,
    borderWidth: 1,
    borderRadius: 0.625 * Metrics.gridSize,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.transparent,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { borderColor: Tints.mintDark, backgroundColor: Tints.mint },
  disabled: { borderColor: Tints.neutral, backgroundColor: Tints.neutral },
  tick: { width: 14, height: 1.25 * Metrics.gridSize, tintColor: Tints.neutralLightest },
  disabledTick: { tintColor: Tints.neutralDark },
})

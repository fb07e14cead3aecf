/*
 * Draws a switch whose thumb and colours glide between off and on. The parent owns the state: a
 * press only calls `onChange` with the opposite of `checked`, and nothing moves until the parent
 * passes the new value back. An effect then runs `slide` towards 0 or 1, and both animated styles
 * derive position and colours from it.
 */
import { useEffect, type ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { Body, Small } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'

interface ToggleProps {
  checked?: boolean
  onChange?: (checked: boolean) => void
  disabled?: boolean
  /**
   * A value that isn't among `sizes` is drawn as medium.
   */
  size?: 'small' | 'medium' | 'large'
  /** Text beside the switch, which also names it. */
  label?: string
  /** The name for a switch without a label. */
  accessibilityLabel?: string
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/**
 * In each size the height is the thumb plus 6, which leaves 3 above and below it: 1 for the
 * track's border and 2 for `top`.
 */
const sizes = {
  small: { height: 18, width: 30, thumb: 12, gap: 6 },
  medium: { height: 24, width: 42, thumb: 18, gap: 12 },
  large: { height: 30, width: 54, thumb: 24, gap: 12 },
}

/** A sliding switch. It shows `checked`, whoever changes it. */
export function Toggle(props: ToggleProps) {
  const { checked = false, onChange, disabled, size = 'medium', label, accessibilityLabel, children, style } = props
  const { height, width, thumb, gap } = sizes[size] ?? sizes.medium
  // Chosen by `checked` and not by `slide`, so a disabled track changes colour at once instead of
  // fading.
  const disabledTrack = checked ? Tints.mintLightest : Tints.neutral
  // Starts at its final place, so a switch that is on when first drawn doesn't slide there.
  const slide = useSharedValue(checked ? 1 : 0)
  useEffect(() => {
    slide.value = withTiming(checked ? 1 : 0, { duration: 350, easing: Easing.inOut(Easing.ease) })
  }, [checked, slide])

  // Disabled colours are part of the moving styles, which would cover those of a style sheet.
  const trackStyle = useAnimatedStyle(() => ({
    backgroundColor: disabled ? disabledTrack : interpolateColor(slide.value, [0, 1], [Tints.neutralLight, Tints.mint]),
    borderColor: disabled
      ? Tints.transparent
      : interpolateColor(slide.value, [0, 1], [Tints.neutralDark, Tints.mintDark]),
  }))
  // The thumb travels from 2 to `width - thumb - 4`. For medium that is 2 to 20, as 42 - 18 - 6 =
  // 18; with the border of 1 it ends 3 from the outer edge on either side.
  const thumbStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: 2 + slide.value * (width - thumb - 6) }],
    backgroundColor: disabled && !checked ? Tints.neutralLight : Tints.neutralLightest,
    borderColor: disabled
      ? Tints.transparent
      : interpolateColor(slide.value, [0, 1], [Tints.neutralDark, Tints.mintDark]),
  }))
  const Label = size === 'small' ? Small : Body
  // An empty label counts as none: the name then comes from `accessibilityLabel`, and no text is
  // drawn.
  return (
    <View style={[styles.row, style]}>
      <Pressable
        accessibilityRole="switch"
        accessibilityLabel={label || accessibilityLabel}
        aria-checked={checked}
        disabled={disabled}
        onPress={() => onChange?.(!checked)}
        style={{ width, height, borderRadius: height }}
      >
        <Animated.View style={[styles.track, { height, width, borderRadius: height }, trackStyle]}>
          <Animated.View style={[styles.thumb, { width: thumb, height: thumb, borderRadius: thumb }, thumbStyle]} />
        </Animated.View>
      </Pressable>
      {label || children ? (
        <View style={{ marginLeft: gap }}>
          {label ? <Label style={styles.label}>{label}</Label> : null}
          {children}
        </View>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  track: { borderWidth: 1, padding: 2 },
  thumb: { position: 'absolute', top: 2, left: 0, borderWidth: 1 },
  label: { color: Tints.neutralDark },
})

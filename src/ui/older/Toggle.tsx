/*
 * Draws a switch with an optional label and content beside it. It keeps no state: a press only
 * calls `onChange` with the opposite value, and the thumb moves once the owner passes a new
 * `checked`. `sizes` gives the measures and `looks` the colours, and the same `moving` style
 * animates both track and thumb.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { Body, Small } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'
import { pressBySpace } from '@/ui/controls/pressBySpace'

interface ToggleProps {
  checked?: boolean
  onChange?: (checked: boolean) => void
  disabled?: boolean
  size?: 'small' | 'medium' | 'large'
  /** Text beside the switch, which also names it. */
  label?: string
  /** The name for a switch without a label. */
  accessibilityLabel?: string
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/**
 * The thumb is 6 lower than the track in each size: a border of 1 and a gap of 2 on both sides.
 * Sideways it rests at 2 when off and at `width - thumb - 4` when on. For medium that is 42 - 18 -
 * 4 = 20, so it ends at 38 of the 40 inside the borders and leaves the same gap of 2. Change these
 * numbers together.
 */
const sizes = {
  small: { height: 18, width: 30, thumb: 12, gap: 6 },
  medium: { height: 24, width: 42, thumb: 18, gap: 12 },
  large: { height: 30, width: 54, thumb: 24, gap: 12 },
}

const SLIDE_DURATION = 350

/**
 * The border is transparent by default rather than absent, so its width still counts and the thumb
 * sits in the same place in every look.
 */
const createLook = (track: string, thumb: string, borderColor: string = Tints.transparent) => ({
  track: { backgroundColor: track, borderColor },
  thumb: { backgroundColor: thumb, borderColor },
})

const looks = {
  enabled: {
    on: createLook(Tints.mint, Tints.neutralLightest, Tints.mintDark),
    off: createLook(Tints.neutralLight, Tints.neutralLightest, Tints.neutralDark),
  },
  disabled: {
    on: createLook(Tints.mintLightest, Tints.neutralLightest),
    off: createLook(Tints.neutral, Tints.neutralLight),
  },
}

/** A sliding switch. It shows `checked`, whoever changes it. */
export function Toggle(props: ToggleProps) {
  const { checked = false, onChange, disabled, size = 'medium', label, accessibilityLabel, children, style } = props
  // A size that isn't in the table falls back to medium instead of failing on the destructuring.
  const { height, width, thumb, gap } = sizes[size] ?? sizes.medium
  const look = looks[disabled ? 'disabled' : 'enabled'][checked ? 'on' : 'off']
  // A disabled switch takes its colours at once; the thumb still slides if `checked` changes.
  const colourDuration = disabled ? 0 : SLIDE_DURATION
  const moving = glide({ transform: SLIDE_DURATION, backgroundColor: colourDuration, borderColor: colourDuration })
  // The label text has two sizes for three switches: medium and large share `Body`.
  const Label = size === 'small' ? Small : Body
  return (
    <View style={[styles.row, style]}>
      <Pressable
        {...pressBySpace}
        accessibilityRole="switch"
        accessibilityLabel={label || accessibilityLabel}
        aria-checked={checked}
        disabled={disabled}
        onPress={() => onChange?.(!checked)}
        style={{ width, height, borderRadius: height }}
      >
        <MotionView style={[styles.track, { height, width, borderRadius: height }, look.track, moving]}>
          <MotionView
            style={[
              styles.thumb,
              { width: thumb, height: thumb, borderRadius: thumb },
              look.thumb,
              { transform: [{ translateX: checked ? width - thumb - 4 : 2 }] },
              moving,
            ]}
          />
        </MotionView>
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

/**
 * The thumb is placed absolutely from the left edge inside the border, so `translateX` alone sets
 * its position.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  track: { borderWidth: 1, padding: 2 },
  thumb: { position: 'absolute', top: 2, left: 0, borderWidth: 1 },
  label: { color: Tints.neutralDark },
})

/*
 * Draws a round button with just an icon, in one of three looks that each hold a shape, an icon
 * tint and a pressed fill. `RoundButton` picks the look and layers the styles; the variants preset
 * its props. With a grid size of 8 it measures 48, enough for a thumb, so it does without
 * `reachOut`.
 */
import {
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, PressedTints, Tints } from '@/ui/tokens/tints'

interface RoundButtonProps {
  icon: ImageSourcePropType
  /** What a screen reader calls the button. */
  accessibilityLabel: string
  onPress?: (event: GestureResponderEvent) => void
  outline?: boolean
  /** Has no effect on the outline look. */
  dark?: boolean
  /**
   * Replaces the look's own tint in every look.
   */
  tintColor?: string
  style?: StyleProp<ViewStyle>
}

export function RoundButton(props: RoundButtonProps) {
  const { icon, accessibilityLabel, onPress, outline, dark, tintColor, style } = props
  // `outline` is asked first, so it wins when `dark` is set as well.
  const look = looks[outline ? 'outline' : dark ? 'dark' : 'light']
  // The pressed fill stands last in the style, or a background from the caller would hide it.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [styles.button, look.shape, style, pressed && { backgroundColor: look.pressed }]}
    >
      <Image source={icon} style={{ tintColor: tintColor ?? look.tint }} />
    </Pressable>
  )
}

export const RoundButtonSolid = RoundButton

export const RoundButtonOutline = (props: RoundButtonProps) => <RoundButton {...props} outline />

/**
 * The contact colours follow the caller's style and win over it, while the border's width still
 * comes from the outline look.
 */
export const RoundButtonContact = ({ style, ...rest }: RoundButtonProps) => (
  <RoundButton {...rest} outline tintColor={Tints.neutralDarkest} style={[style, styles.contact]} />
)

/**
 * Read when a button renders, by which time the module has run, so it can stand below the
 * component.
 */
const looks = {
  light: {
    shape: { backgroundColor: Tints.mint },
    tint: Tints.neutralLightest,
    pressed: PressedTints.mint,
  },
  dark: {
    shape: { backgroundColor: Tints.teal },
    tint: Tints.tealLight,
    pressed: PressedTints.teal,
  },
  outline: {
    shape: { borderWidth: 1, borderColor: Tints.mint },
    tint: Tints.mint,
    pressed: colorString(Tints.neutralDark, { alpha: 0.4 }),
  },
}

const styles = StyleSheet.create({
  button: {
    width: 6 * Metrics.gridSize,
    height: 6 * Metrics.gridSize,
    borderRadius: 3 * Metrics.gridSize,
    alignItems: 'center',
    justifyContent: 'center',
  },
  contact: { backgroundColor: Tints.neutralLight, borderColor: Tints.neutralDark },
})

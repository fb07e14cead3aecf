/*
 * Draws a pill with a fill, an optional icon or spinner, and a text. `PrimaryButton` works out the
 * pressed fill from the normal one and hands both to `Pill`, which does the pressing. The variants
 * only preset props, and they do so after the spread, so a caller can't override what they set.
 */
import {
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native'
import { Spinner } from '@/ui/feedback/Spinner'
import { Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'
import { Pill, pillStyles } from './Pill'

interface PrimaryButtonProps {
  text: string
  icon?: ImageSourcePropType
  onPress?: (event: GestureResponderEvent) => void
  /** `null` leaves the pill unfilled. */
  backgroundColor?: string | null
  /**
   * Also tints the icon and the spinner.
   */
  textColor?: string
  /** The fill turns lighter while pressed, not darker. */
  dark?: boolean
  /** Presses are ignored; the look stays. */
  disabled?: boolean
  /**
   * Puts a spinner before the text and tells screen readers that the button is busy. Presses still
   * come through unless `disabled` is set too.
   */
  isLoading?: boolean
  /**
   * Laid over the fill, so a background in it wins, but the pressed colour still follows
   * `backgroundColor`.
   */
  style?: StyleProp<ViewStyle>
}

export function PrimaryButton(props: PrimaryButtonProps) {
  // The default stands in for undefined only, so null gets through and leaves the pill without a
  // fill or a pressed colour.
  const { text, icon, onPress, backgroundColor = Tints.mint, textColor = Tints.neutralLightest } = props
  const { dark, disabled, isLoading, style } = props
  return (
    <Pill
      aria-busy={isLoading}
      disabled={disabled}
      onPress={onPress}
      pressedColor={
        backgroundColor ? colorString(backgroundColor, dark ? { lighten: 0.1 } : { darken: 0.1 }) : undefined
      }
      style={[backgroundColor ? { backgroundColor } : null, style]}
    >
      {icon ? <Image source={icon} style={[pillStyles.icon, { tintColor: textColor }]} /> : null}
      {isLoading ? <Spinner aria-hidden size="small" color={textColor} style={styles.spinner} /> : null}
      <Title style={[pillStyles.text, { color: textColor }, icon ? pillStyles.textAfterIcon : null]}>{text}</Title>
    </Pill>
  )
}

export const PrimaryButtonLight = PrimaryButton

export const PrimaryButtonDark = (props: PrimaryButtonProps) => (
  <PrimaryButton {...props} dark backgroundColor={Tints.teal} />
)

export const PrimaryButtonNegativeGreen = (props: PrimaryButtonProps) => (
  <PrimaryButton {...props} backgroundColor={Tints.neutralLightest} textColor={Tints.mint} />
)

export const PrimaryButtonNegativePurple = (props: PrimaryButtonProps) => (
  <PrimaryButton {...props} backgroundColor={Tints.neutralLightest} textColor={Tints.violetDark} />
)

const styles = StyleSheet.create({
  spinner: { marginRight: Metrics.gridSize },
})

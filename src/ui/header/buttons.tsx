/*
 * Draws the pressable parts of a header: an icon button, a back button built on it, and a text
 * button. They take their colours from the look that the surrounding header provides through its
 * context, so callers don't pass it. Both kinds of button reach beyond what they show, by padding
 * that a negative margin takes back from the layout.
 */
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { Icon } from '@/ui/buttons/ActionIcon'
import { Body, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useHeaderTheme } from './theme'

interface HeaderButtonProps {
  icon: ImageSourcePropType
  /** What a screen reader calls the button. */
  accessibilityLabel: string
  onPress?: () => void
  /** The icon's tint in the dark look; in the light look only with `isColored`. */
  color?: string
  isColored?: boolean
  disabled?: boolean
  /** Looks disabled and still acts: the press tells why the action can't be had. */
  disabledStylingOnly?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * `disabled` stops presses, while `disabledStylingOnly` only dims the button. Its pressed opacity
 * of 0.4 equals the dimmed one, so it does not brighten under the finger. The disabled style comes
 * after the caller's `style` and therefore wins over an opacity given there.
 */
export function HeaderButton(props: HeaderButtonProps) {
  const { icon, accessibilityLabel, onPress, color = Tints.tealLightest, isColored } = props
  const { disabled, disabledStylingOnly, style } = props
  const { light } = useHeaderTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      activeOpacity={disabledStylingOnly ? 0.4 : 0.7}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[styles.button, style, (disabled || disabledStylingOnly) && styles.disabled]}
    >
      <Icon icon={icon} color={light && !isColored ? Tints.tealDarkest : color} />
    </TouchableOpacity>
  )
}

/**
 * `isColored` can't be passed here, so in a light header the arrow is always `tealDarkest` and
 * `color` has no effect.
 */
export const HeaderBackButton = (props: Pick<HeaderButtonProps, 'onPress' | 'color'>) => (
  <HeaderButton {...props} icon={icons.arrowLeft} accessibilityLabel={translate('permissions.go_back')} />
)

interface HeaderTextButtonProps {
  title: string
  onPress?: () => void
  /** Regular weight instead of medium. */
  secondary?: boolean
  disabled?: boolean
  destructive?: boolean
  style?: StyleProp<TextStyle>
}

export function HeaderTextButton(props: HeaderTextButtonProps) {
  const { title, onPress, secondary, disabled, destructive, style } = props
  const { light } = useHeaderTheme()
  const Label = secondary ? Body : Title
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-disabled={disabled}
      onPress={() => {
        // The handler checks `disabled` itself, because the touchable is only given
        // `aria-disabled`. In the label's styles the later entry wins: destructive red covers the
        // disabled grey, and the caller's `style` covers both.
        if (!disabled) onPress?.()
      }}
      style={styles.textButton}
    >
      <Label
        style={[
          styles.text,
          !light && styles.darkLookText,
          disabled && styles.disabledText,
          destructive && styles.destructiveText,
          style,
        ]}
      >
        {title}
      </Label>
    </TouchableOpacity>
  )
}

/** Label and icon are 24 high, and a thumb needs 44. The touch area reaches out; browsers know no `hitSlop`. */
const REACH = 10

/**
 * With a grid step of 8 the icon button is 40 + 10 = 50 high, and its top margin of -10 leaves 40
 * in the layout, the row's minimum height. The text button adds 10 above and below its 24, which
 * makes 44 to touch, and still takes up 24.
 */
const styles = StyleSheet.create({
  button: {
    width: 44,
    height: 5 * Metrics.gridSize + REACH,
    marginTop: -REACH,
    paddingTop: REACH,
    marginHorizontal: 6,
    alignItems: 'center',
  },
  disabled: { opacity: 0.4 },
  textButton: {
    marginVertical: -REACH,
    paddingVertical: REACH,
    paddingHorizontal: 2 * Metrics.gridSize,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { lineHeight: 24, includeFontPadding: false, textAlignVertical: 'center' },
  darkLookText: { color: Tints.neutralLightest },
  disabledText: { color: Tints.neutralDark },
  destructiveText: { color: Tints.rubyDark },
})

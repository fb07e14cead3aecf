/*
 * Draws a pill with a border, and an optional icon and text in one colour. `Pill` handles the
 * press and fills itself with a see-through shade of the border colour meanwhile. The variants fix
 * colours after the spread, so those can't be changed by the caller, while the colours they leave
 * alone still can.
 */
import {
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { SmallBold } from '@/ui/text/tokenTexts'
import { colorString, Tints } from '@/ui/tokens/tints'
import { Pill, pillStyles } from './Pill'

interface SecondaryButtonProps {
  text?: string
  icon?: ImageSourcePropType
  onPress?: (event: GestureResponderEvent) => void
  /**
   * Gives the pressed fill too, with an alpha of 0.8.
   */
  borderColor?: string
  textColor?: string
  /**
   * Comes last on the text, so a colour in it beats `textColor` there, but the icon keeps
   * `textColor`.
   */
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

export function SecondaryButton(props: SecondaryButtonProps) {
  const { text, icon, onPress, borderColor = Tints.mint, textColor = Tints.mint, textStyle, style } = props
  return (
    <Pill
      onPress={onPress}
      pressedColor={colorString(borderColor, { alpha: 0.8 })}
      style={[{ borderWidth: 1, borderColor }, style]}
    >
      {icon ? <Image source={icon} style={[pillStyles.icon, { tintColor: textColor }]} /> : null}
      <SmallBold style={[pillStyles.text, { color: textColor }, icon ? pillStyles.textAfterIcon : null, textStyle]}>
        {text}
      </SmallBold>
    </Pill>
  )
}

export const SecondaryButtonWhite = (props: SecondaryButtonProps) => (
  <SecondaryButton {...props} borderColor={Tints.neutralLightest} textColor={Tints.neutralLightest} />
)

/**
 * Only the border is grey: text and icon stay mint unless `textColor` says otherwise.
 */
export const SecondaryButtonGrey = (props: SecondaryButtonProps) => (
  <SecondaryButton {...props} borderColor={Tints.neutralDark} />
)

export const SecondaryButtonGreen = (props: SecondaryButtonProps) => (
  <SecondaryButton {...props} borderColor={Tints.mint} />
)

/** Filled, unlike the others. */
export const SecondaryButtonRed = ({ color = Tints.ruby, ...props }: SecondaryButtonProps & { color?: string }) => (
  <SecondaryButton
    {...props}
    borderColor={color}
    textColor={Tints.neutralLightest}
    style={[{ backgroundColor: color }, props.style]}
  />
)

export const SecondaryButtonDark = (props: SecondaryButtonProps) => (
  <SecondaryButton {...props} borderColor={Tints.neutralDark} textColor={Tints.tealDarkest} />
)

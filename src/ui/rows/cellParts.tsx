/*
 * Building blocks for a row: slots for texts, and wrappers that give shared controls such as
 * avatars, labels and checkboxes the row's own spacing. Most of them hold no state and only merge
 * styles, with the caller's style after the default so that it wins. The text input is the
 * exception, since it also asks the surrounding lock whether it may be edited. The stylesheet at
 * the end keeps the horizontal insets in multiples of the grid size, so that parts line up when
 * they are combined.
 */
import type { ReactNode, Ref } from 'react'
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { Avatar, type AvatarProps } from '@/ui/avatars/Avatar'
import { NamedAvatar, type NamedAvatarProps } from '@/ui/avatars/NamedAvatar'
import { CheckBox, type CheckBoxProps } from '@/ui/controls/CheckBox'
import { useIsLocked } from '@/ui/frame/Lockable'
import { type ChipLabelProps, Label } from '@/ui/labels/ChipLabel'
import { fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

// The parts of a row, which screens reach as `TableCell.Title` and so on. Title and subtitle place texts; they are none.

interface PlaceProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

export const CellTitle = ({ children, style }: PlaceProps) => <View style={[styles.title, style]}>{children}</View>

export const CellSubtitle = ({ children, style, passRef }: PlaceProps & { passRef?: Ref<View> }) => (
  <View ref={passRef} style={[styles.subtitle, style]}>
    {children}
  </View>
)

interface TitleGroupProps {
  children?: ReactNode
  horizontal?: boolean
  passRef?: Ref<View>
}

/**
 * Takes the width that the other parts of the row leave over. Upright, `justifyContent` centres
 * the texts from top to bottom; with `horizontal` the main axis turns, so the same rule centres
 * them from side to side and `alignItems` takes over the vertical.
 */
export const CellTitleGroup = ({ children, horizontal, passRef }: TitleGroupProps) => (
  <View ref={passRef} style={[styles.titleGroup, horizontal && styles.horizontal]}>
    {children}
  </View>
)

interface IconProps {
  icon: ImageSourcePropType
  color?: string
  style?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ImageStyle>
}

/**
 * The tint is settled by order: teal from the stylesheet, then whatever `iconStyle` brings, then
 * `color`. A missing or empty `color` adds nothing, so an icon without one stays teal unless
 * `iconStyle` says otherwise.
 */
export const CellIcon = ({ icon, color, style, iconStyle }: IconProps) => (
  <View style={[styles.icon, style]}>
    <Image source={icon} style={[styles.picture, iconStyle, color ? { tintColor: color } : null]} />
  </View>
)

export const CellAvatar = (props: AvatarProps) => (
  <View style={styles.avatar}>
    <Avatar {...props} />
  </View>
)

/**
 * A given style replaces the default here and is not merged with it, so a caller who passes one
 * must bring the left margin too.
 */
export const CellNamedAvatar = (props: NamedAvatarProps) => (
  <NamedAvatar {...props} style={props.style ?? styles.avatar} />
)

export const CellLabel = (props: ChipLabelProps) => <Label {...props} style={[styles.label, props.style]} />

/**
 * The order of the props matters. The lock comes after the caller's props, so `editable` set to
 * true cannot open a locked field; unlocked, nothing is spread and the caller's own `editable`
 * stands. `autoCorrect` is fixed to off in the same way, while the underline colour comes first
 * and can be overridden.
 */
export function CellTextInput({ style, passRef, ...rest }: TextInputProps & { passRef?: Ref<TextInput> }) {
  const isLocked = useIsLocked()
  return (
    <TextInput
      underlineColorAndroid={Tints.transparent}
      {...rest}
      {...(isLocked && { editable: false })}
      ref={passRef}
      autoCorrect={false}
      style={[styles.input, style]}
    />
  )
}

/**
 * `onPress` is called without the touch event, and a button without a handler still reacts to the
 * touch but does nothing. The style goes to the inner box, not to the touchable around it.
 */
export const CellButton = ({ onPress, children, style }: PlaceProps & { onPress?: () => void }) => (
  <TouchableOpacity accessibilityRole="button" onPress={() => onPress?.()}>
    <View style={[styles.button, style]}>{children}</View>
  </TouchableOpacity>
)

export const CellCheckbox = (props: CheckBoxProps) => (
  <View style={styles.checkbox}>
    <CheckBox {...props} />
  </View>
)

const styles = StyleSheet.create({
  title: { paddingHorizontal: Metrics.gridSize },
  subtitle: { marginTop: 2, paddingHorizontal: Metrics.gridSize },
  titleGroup: { flex: 1, justifyContent: 'center' },
  horizontal: { flexDirection: 'row', alignItems: 'center' },
  icon: { paddingHorizontal: Metrics.gridSize },
  picture: { tintColor: Tints.teal },
  avatar: { marginLeft: Metrics.gridSize, alignSelf: 'auto' },
  label: { paddingHorizontal: 2 * Metrics.gridSize },
  // The height is a least one: with a larger system text the field grows and its letters stay whole.
  input: {
    minHeight: 21,
    padding: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontFamily: fontFamily.REGULAR,
    fontSize: 16,
    fontWeight: '400',
    color: Tints.tealDarkest,
  },
  button: {
    paddingHorizontal: 2 * Metrics.gridSize,
    paddingVertical: 4,
    borderRadius: 16,
    backgroundColor: Tints.neutralLightest,
  },
  checkbox: { paddingHorizontal: Metrics.gridSize },
})

import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Icon } from './ActionIcon'
import { reachOut } from './reachOut'

interface Look {
  icon?: ImageSourcePropType
  /** The icon's tint. */
  color?: string
  /** Leaves the icon in its own colours. */
  isColored?: boolean
  title?: string
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  /** Drops the side margins; the size stays. */
  small?: boolean
  disabled?: boolean
}

/** What a picture without words needs: a name that a screen reader can say. */
type Press =
  | { onPress?: () => void; accessibilityLabel: string }
  | { onPress?: undefined; accessibilityLabel?: undefined }

/** The small round button of the whole app. Without `onPress` it is a badge of the same look. */
export function ActionButton(props: Look & Press) {
  const { icon, color = Tints.teal, isColored, title, textStyle, style, small, disabled } = props
  const { onPress, accessibilityLabel } = props
  const buttonStyle = [styles.button, small && styles.small, style, disabled && styles.disabled]
  const content = (
    <View style={styles.content}>
      {icon ? <Icon icon={icon} color={!isColored && color} /> : null}
      {title ? <Title style={[styles.title, textStyle]}>{title}</Title> : null}
    </View>
  )
  if (!onPress) return <View style={buttonStyle}>{content}</View>
  const { area, face } = reachOut(buttonStyle)
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={() => onPress()}
      style={area}
    >
      <View style={face} />
      {content}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    marginHorizontal: Metrics.gridSize,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Tints.neutralLight,
  },
  small: { marginHorizontal: 0 },
  disabled: { opacity: 0.4 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { marginLeft: 8, fontWeight: '500', color: Tints.tealLightest },
})

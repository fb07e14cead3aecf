/*
 * Shows a message in a coloured box with a picture in front of it. `type` selects an entry of
 * `looks`, which gives the box colours, the picture and its tint, while the text colour is
 * separate and the same for all types unless `textColor` is passed. The box is announced as an
 * alert.
 */
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { Small } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const StatusMessageType = { ERROR: 'error', WARNING: 'warning', SUCCESS: 'success' } as const

interface StatusMessageProps {
  text: string
  type?: (typeof StatusMessageType)[keyof typeof StatusMessageType]
  /** Replaces the type's picture, in its own colours. */
  icon?: ImageSourcePropType
  textColor?: string
  /**
   * Comes before the colours of the type, so a background or border colour given here loses to
   * them; margins and the like do apply.
   */
  style?: StyleProp<ViewStyle>
}

/** A bordered box with a message about something that went well or wrong. */
export function StatusMessage(props: StatusMessageProps) {
  const { text, type = StatusMessageType.SUCCESS, icon, textColor = Tints.tealDarkest, style } = props
  // The cast admits that a value outside the three types can arrive at run time. The message then
  // still shows, with its text and any `icon`, but without type colours.
  const look = looks[type] as (typeof looks)[typeof type] | undefined
  // A given `icon` wins and isn't tinted; otherwise the picture of the type is used, and without
  // either no image is drawn.
  const picture = icon ?? look?.icon()
  return (
    <View accessibilityRole="alert" style={[styles.box, style, look?.box]}>
      {picture ? <Image source={picture} style={[styles.icon, icon ? null : { tintColor: look?.tint }]} /> : null}
      <Small style={[styles.text, { color: textColor }]}>{text}</Small>
    </View>
  )
}

/**
 * The pictures are functions, so `icons` is read when a message is drawn and not when this table
 * is built.
 */
const looks = {
  success: {
    box: { backgroundColor: Tints.mintLightest, borderColor: Tints.mintLight },
    icon: () => icons.checkmark,
    tint: Tints.mintDark,
  },
  warning: {
    box: { backgroundColor: Tints.goldLightest, borderColor: Tints.gold },
    icon: () => icons.checkmark,
    tint: Tints.goldDark,
  },
  error: {
    box: { backgroundColor: Tints.rubyLightest, borderColor: Tints.ruby },
    icon: () => icons.warningBadged,
    tint: Tints.rubyDark,
  },
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    borderWidth: 1,
    borderRadius: 5,
  },
  icon: { width: Metrics.iconSize.small, height: Metrics.iconSize.small, marginRight: 7, marginTop: 2 },
  text: { flexShrink: 1, marginRight: 20 },
})

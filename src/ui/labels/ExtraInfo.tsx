import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { Small } from '@/ui/text/tokenTexts'
import { Tints } from '@/ui/tokens/tints'

interface ExtraInfoProps {
  text: string
  icon?: ImageSourcePropType
  /** Tints the picture; its size and margin stay. */
  iconStyle?: StyleProp<ImageStyle>
  textColor?: string
  textStyle?: StyleProp<TextStyle>
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

/** A small picture and a line of small text: one more fact about a record. */
export function ExtraInfo(props: ExtraInfoProps) {
  const { text, icon, iconStyle, textColor = Tints.neutralDarkest, textStyle, numberOfLines = 1, style } = props
  return (
    <View style={[styles.row, style]}>
      {icon ? <Image source={icon} style={[iconStyle, styles.icon]} /> : null}
      <Small numberOfLines={numberOfLines} style={[styles.text, { color: textColor }, textStyle]}>
        {text}
      </Small>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 3 },
  text: { flexShrink: 1 },
})

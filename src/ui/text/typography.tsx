import type { ReactNode, Ref } from 'react'
import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle, TouchableOpacity } from 'react-native'
import { FontStyles } from '@/ui/tokens/fonts'
import { Tints } from '@/ui/tokens/tints'

// The texts of rows, headers and detail screens: they bring their own colour and show one line unless told otherwise.
// Texts that wrap and take the colour they are given are in `tokenTexts`, some under the same names.
// Markdown is `MarkdownText`'s: imported here, its parser would be part of the browser's first load.

interface BodyProps extends Omit<TextProps, 'style' | 'onPress' | 'children'> {
  children?: ReactNode
  style?: StyleProp<TextStyle>
  passRef?: Ref<Text>
  /** Makes the text a link. */
  onPress?: () => void
}

export function Body(props: BodyProps) {
  const { children, style, passRef, onPress, numberOfLines = 1, ...rest } = props
  const text = (
    <Text
      ellipsizeMode="tail"
      {...rest}
      numberOfLines={numberOfLines}
      ref={passRef}
      style={[styles.body, !children && styles.blank, onPress && styles.link, style]}
    >
      {children}
    </Text>
  )
  if (!onPress) return text
  return (
    <TouchableOpacity accessibilityRole="button" onPress={() => onPress()} style={styles.reach}>
      {text}
    </TouchableOpacity>
  )
}

type LineProps = TextProps & { ref?: Ref<Text> }

export const Meta = ({ style, numberOfLines = 1, ...rest }: LineProps) => (
  <Text {...rest} numberOfLines={numberOfLines} ellipsizeMode="tail" style={[styles.meta, style]} />
)

export const Title = ({ style, numberOfLines = 1, ...rest }: LineProps) => (
  <Text {...rest} numberOfLines={numberOfLines} ellipsizeMode="tail" style={[styles.title, style]} />
)

const styles = StyleSheet.create({
  body: { ...FontStyles.body, color: Tints.tealDarkest },
  // A value that isn't there keeps its line; a browser gives an empty text no height.
  blank: { minHeight: FontStyles.body.lineHeight },
  link: { color: Tints.aquaDark },
  // A line is 21 high, and a thumb needs 44.
  reach: { minWidth: 44, marginVertical: -12, paddingVertical: 12 },
  meta: { ...FontStyles.small, color: Tints.neutralDarkest },
  title: { ...FontStyles.title, color: Tints.tealDarkest },
})

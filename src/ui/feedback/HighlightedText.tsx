/*
 * Draws a text in one of two shapes, depending on what `splitAtMatch` returns. Without a match it
 * is a single text; with one it is a row around a text whose middle part is a nested bold run. The
 * component is memoised, so it renders again only when a prop changes by identity, and a style
 * object made anew on each render counts as a change.
 */
import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { Body } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { splitAtMatch } from './splitAtMatch'

interface HighlightedTextProps {
  text?: string
  textToHighlight?: string
  numberOfLines?: number
  /** Of the row when there is a match, else of the text. */
  style?: StyleProp<TextStyle & ViewStyle>
  highlightedTextStyle?: StyleProp<TextStyle>
  regularTextStyle?: StyleProp<TextStyle>
}

/** A search result: the first match of the search text is bold. */
export const HighlightedText = memo(function HighlightedText(props: HighlightedTextProps) {
  const { text = '', textToHighlight = '', numberOfLines, style, highlightedTextStyle, regularTextStyle } = props
  // An empty or blank search counts as a match at position 0: "Paint" gives "", "" and "Paint".
  // The row is drawn then too, with nothing bold in it, and `style` goes to the row.
  const runs = splitAtMatch(text, textToHighlight)
  if (!runs)
    return (
      <Body numberOfLines={numberOfLines} style={[style, regularTextStyle]}>
        {text}
      </Body>
    )
  const [before, match, after] = runs
  return (
    <View style={[styles.row, style]}>
      <Body numberOfLines={numberOfLines} style={regularTextStyle}>
        {before}
        <Text style={[styles.match, highlightedTextStyle]}>{match}</Text>
        {after}
      </Body>
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  match: { fontFamily: fontFamily.BOLD, fontWeight: boldWeight('bold') },
})

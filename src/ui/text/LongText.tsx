import { useState } from 'react'
import { Image, PixelRatio, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { PressArea } from '@/ui/controls/PressArea'
import { FontStyles } from '@/ui/tokens/fonts'
import { Tints } from '@/ui/tokens/tints'
import { MarkdownText } from './MarkdownText'
import { Body } from './typography'

/** A text that is only a little longer than what the cut leaves isn't worth a press. */
const LONG_FROM = 720
const CUT_TO = 640
const MOST_LINES = 15
const DOTS = '...'

/** Leaves no half of a sign that takes two code units, such as an emoji. */
const cut = (text: string) => text.slice(0, CUT_TO - DOTS.length).replace(/[\uD800-\uDBFF]$/, '') + DOTS

/** Another text starts folded again. */
function useUnfolding(text: string) {
  const [unfoldedText, setUnfoldedText] = useState<string>()
  const isUnfolded = unfoldedText === text
  return { isUnfolded, toggle: () => setUnfoldedText(isUnfolded ? undefined : text) }
}

interface LongTextProps {
  children: string
  markdown?: boolean
  style?: StyleProp<TextStyle>
}

/** A text that is cut when it has many characters, with "Read more" below it. */
export function LongText({ children: text, markdown, style }: LongTextProps) {
  const unfolding = useUnfolding(text)
  const isLong = text.length >= LONG_FROM
  const isFolded = isLong && !unfolding.isUnfolded
  const shown = isFolded ? cut(text) : text
  return (
    <View>
      {markdown ? (
        <MarkdownText style={style}>{shown}</MarkdownText>
      ) : (
        <Body numberOfLines={isFolded ? MOST_LINES : 0} style={style}>
          {shown}
        </Body>
      )}
      {isLong && <ReadMore {...unfolding} />}
    </View>
  )
}

/** The same for a plain text that is cut after a number of lines. One that fills them exactly counts as long. */
export function LongTextByLines({ children: text, lines }: { children: string; lines: number }) {
  const unfolding = useUnfolding(text)
  // A browser doesn't report the lines of a text, so they are told from its height.
  const [height, setHeight] = useState(0)
  const isLong = Math.round(height / (FontStyles.body.lineHeight * PixelRatio.getFontScale())) >= lines
  return (
    <View>
      <Body
        numberOfLines={unfolding.isUnfolded ? 0 : lines}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {text}
      </Body>
      {isLong && <ReadMore {...unfolding} />}
    </View>
  )
}

const ReadMore = ({ isUnfolded, toggle }: ReturnType<typeof useUnfolding>) => (
  <PressArea onPress={toggle} style={styles.toggle}>
    <Body style={styles.toggleText}>{translate(isUnfolded ? 'general.read_less' : 'general.read_more')}</Body>
    <Image source={isUnfolded ? icons.chevronUpSmall : icons.chevronDownSmall} style={styles.chevron} />
  </PressArea>
)

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  toggleText: { fontSize: 14, color: Tints.aquaDark },
  chevron: { marginLeft: 4, tintColor: Tints.aquaDark },
})

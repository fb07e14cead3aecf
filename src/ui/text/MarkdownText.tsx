import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import Markdown, { MarkdownIt, type RenderRules } from 'react-native-markdown-display'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { boldWeight, fontFamily, FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface MarkdownTextProps {
  children: string
  /** The caller's own, over that of the body. */
  style?: StyleProp<TextStyle>
}

// Remarks come from customers' e-mails and web forms too: tags stay text, only links to the web, a mail address or a
// phone number become links, and a picture is a link to it, since loading it would tell its sender who reads.
// package.json overrides the parser's version: the library's own stands still for seconds on a long line of blanks.
const parser = MarkdownIt({ html: false }).disable(['image'])
parser.validateLink = (address: string) => /^(https?:\/\/|mailto:|tel:)/i.test(address)

function open(address: string) {
  openExternalApp(address, true)
  return false
}

const rules: RenderRules = {
  link: (node, children, _parents, styles: { link: TextStyle }) => (
    <Text
      key={node.key}
      accessibilityRole="link"
      style={styles.link}
      onPress={() => open(String(node.attributes.href))}
    >
      {children}
    </Text>
  ),
}

const bodyStyle = { ...FontStyles.body, color: Tints.tealDarkest }

// Headings need a line height to their size; a bold text needs the bold face.
const markStyles = {
  link: { color: Tints.aquaDark },
  // A paragraph is a row, in which a long word would make its text wider than the screen.
  textgroup: { flexShrink: 1, maxWidth: '100%' as const },
  heading1: FontStyles.largeTitle,
  heading2: FontStyles.largeTitle,
  heading3: FontStyles.title,
  heading4: FontStyles.title,
  heading5: FontStyles.title,
  heading6: FontStyles.title,
  strong: { fontFamily: fontFamily.BOLD, fontWeight: boldWeight('bold') },
  // The library's box around code in a line covers the lines above and below it in a browser.
  code_inline: { padding: 0, borderWidth: 0, backgroundColor: Tints.neutral },
  // Its tables have black lines, the last one twice, and cells that a long word bursts.
  table: { marginVertical: Metrics.gridSize, borderColor: Tints.neutralDark, borderBottomWidth: 0, borderRadius: 0 },
  tr: { borderColor: Tints.neutralDark },
  th: { minWidth: 0, fontFamily: fontFamily.BOLD, fontWeight: boldWeight('bold') },
  td: { minWidth: 0 },
}

/** A Markdown source in the look of `Body`, always whole. In `memo`: each drawing reads the source anew. */
export const MarkdownText = memo(function MarkdownText({ children, style }: MarkdownTextProps) {
  return (
    <Markdown
      markdownit={parser}
      rules={rules}
      onLinkPress={open}
      style={{ ...markStyles, body: StyleSheet.flatten([bodyStyle, style]) }}
    >
      {children}
    </Markdown>
  )
})

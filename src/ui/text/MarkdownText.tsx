import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native'
import Markdown, { MarkdownIt, type RenderRules } from 'react-native-markdown-display'

import { openExternalApp } from '@/ui/contactActions/openExternalApp'

interface MarkdownTextProps {
  children: string
  bodyStyle: StyleProp<TextStyle>
  linkStyle: StyleProp<TextStyle>
}

// Remarks come from customers' e-mails and web forms too: tags stay text, and only links to the web, a mail address or
// a phone number become links.
const parser = MarkdownIt({ html: false, typographer: true })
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

export const MarkdownText = ({ children, bodyStyle, linkStyle }: MarkdownTextProps) => (
  <Markdown
    markdownit={parser}
    rules={rules}
    onLinkPress={open}
    style={{ body: StyleSheet.flatten(bodyStyle), link: StyleSheet.flatten(linkStyle) }}
  >
    {children}
  </Markdown>
)

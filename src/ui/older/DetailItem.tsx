import { Children, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { TertiaryButtonSolidTag } from '@/ui/older/TertiaryButton'
import { PressArea } from '@/ui/controls/PressArea'
import { Body, Small } from '@/ui/text/tokenTexts'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface DetailItemProps {
  title?: string
  /** Of a list the first entry shows, unless `tags` is set. */
  content?: string | readonly string[] | null
  /** The colour of a value that can be acted on. */
  highlighted?: boolean
  tags?: boolean
  /** Keeps the value to one line. */
  email?: boolean
  buttons?: ReactNode
  onPress?: () => void
  hideBottomBorder?: boolean
  style?: StyleProp<ViewStyle>
}

/** One titled value of a detail screen, with buttons for what can be done with it. */
export function DetailItem(props: DetailItemProps) {
  const { title, content, highlighted, tags, email, buttons, onPress, hideBottomBorder, style } = props
  const hasTags = tags && Array.isArray(content) && content.length > 0
  const value = typeof content === 'string' ? content : content?.[0]
  return (
    <View style={[styles.row, style]}>
      <View style={[styles.content, !hideBottomBorder && styles.border]}>
        <PressArea onPress={onPress} style={styles.texts}>
          <Small style={styles.title}>{title}</Small>
          {hasTags ? (
            <View style={styles.tags}>
              {content.map((tag, index) => (
                <TertiaryButtonSolidTag key={index} text={tag} style={styles.tag} />
              ))}
            </View>
          ) : (
            content != null && (
              <Body numberOfLines={email ? 1 : undefined} style={[styles.value, highlighted && styles.highlighted]}>
                {value}
              </Body>
            )
          )}
        </PressArea>
        {Children.toArray(buttons).length > 0 && <View style={styles.buttons}>{buttons}</View>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { backgroundColor: Tints.neutralLightest },
  content: { flexDirection: 'row', marginLeft: 2 * Metrics.gridSize },
  border: { borderBottomWidth: 0.5, borderColor: Tints.neutralDark },
  texts: { flex: 1, paddingVertical: 2 * Metrics.gridSize, paddingRight: 2 * Metrics.gridSize },
  title: { color: Tints.neutralDarkest },
  // An empty value keeps its line, in a browser too.
  value: { minHeight: FontStyles.body.lineHeight, color: Tints.tealDarkest },
  highlighted: { color: Tints.aquaDark },
  tags: { flexDirection: 'row', flexWrap: 'wrap' },
  tag: { minHeight: 24, marginTop: 6, marginRight: 12 },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 2 * Metrics.gridSize,
    paddingRight: Metrics.gridSize,
  },
})

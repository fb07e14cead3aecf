import { Image, type ImageSourcePropType, StyleSheet } from 'react-native'
import { PressArea } from '@/ui/controls/PressArea'
import { Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface LinkButtonProps {
  icon: ImageSourcePropType
  text: string
  color?: string
  /** Without it the line only says something. */
  onPress?: () => void
}

/** A picture and a few words in the colour of links, in the middle of their line. */
export const LinkButton = ({ icon, text, color = Tints.aquaDark, onPress }: LinkButtonProps) => (
  <PressArea onPress={onPress} style={styles.line}>
    <Image source={icon} style={{ tintColor: color }} />
    <Title numberOfLines={2} style={[styles.text, { color }]}>
      {text}
    </Title>
  </PressArea>
)

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: 44,
    paddingHorizontal: 2 * Metrics.gridSize,
  },
  text: { flexShrink: 1, marginLeft: Metrics.gridSize },
})

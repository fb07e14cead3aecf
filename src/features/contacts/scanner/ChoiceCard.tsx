/*
 * Shows one answer in the scanner's steps as a card with a picture, a title, an optional second
 * line and a button. Records that were found and the offer to add a new one both use it, and
 * differ only in the props. A press goes straight to the caller's onPress.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { Card } from '@/ui/sections/Card'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { pills } from './buttons'

interface ChoiceCardProps {
  /** Without one the card offers something new, and shows a plus. */
  avatar?: ReactNode
  title: string
  /**
   * An empty string hides the line just as leaving it out does, so a caller may pass a role that
   * turned out blank.
   */
  meta?: string
  text: string
  onPress: () => void
}

export function ChoiceCard({ avatar, title, meta, text, onPress }: ChoiceCardProps) {
  const isTabletMode = useTabletMode()
  // The fixed width needs both conditions. It stands after styles.card in the array, so its 290
  // wins over the 100%.
  const { hasReachedMaxWidth } = useDimensionInfo()
  return (
    <Card role="group" aria-label={title} style={[styles.card, isTabletMode && hasReachedMaxWidth && styles.narrow]}>
      <View>{avatar ?? <ActionButton icon={icons.add} color={Tints.neutralDarkest} style={styles.plus} />}</View>
      <View style={styles.texts}>
        <Title style={styles.text}>{title}</Title>
        {meta ? (
          <Meta numberOfLines={2} style={styles.text}>
            {meta}
          </Meta>
        ) : null}
      </View>
      <PrimaryButton text={text} onPress={onPress} style={[pills.wide, isTabletMode && pills.onTablet]} />
    </Card>
  )
}

/**
 * The plus is a circle because its radius of 24 is half its side of 48.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    minHeight: 24 * Metrics.gridSize,
    margin: 0,
    padding: 2 * Metrics.gridSize,
  },
  narrow: { width: 290 },
  plus: { width: 48, height: 48, borderRadius: 24, borderWidth: 1, borderColor: Tints.neutral },
  texts: { alignSelf: 'stretch', marginVertical: 2 * Metrics.gridSize },
  text: { textAlign: 'center' },
})

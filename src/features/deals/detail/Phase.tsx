/*
 * Draws one step of a deal's timeline: a dot between two pieces of line, the phase's name, and the
 * date it last started if there is one. The steps are stacked without knowing each other, so each
 * colours its own halves of the line from its state and its place. Pressing a step only calls
 * `onPress`; the parent sends the move and says through `isPending` where the spinner belongs.
 */
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import type { TimelinePhase } from '@/features/deals/phases/selectors'
import { dateToLongDateString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { Spinner } from '@/ui/feedback/Spinner'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface PhaseProps {
  phase: TimelinePhase
  isFirst: boolean
  isLast: boolean
  /** The deal is on its way to this phase. */
  isPending: boolean
  onPress: () => void
}

/** A step of the timeline. The mint line runs from the first step down to the current one's dot. */
export function Phase({ phase: { name, phaseState, lastStartedAt }, isFirst, isLast, isPending, onPress }: PhaseProps) {
  const isReached = phaseState !== 'todo'
  const isCurrent = phaseState === 'current'
  // Stays empty for a phase without a start date, and is then dropped from both the row and the
  // accessibility label.
  const date = lastStartedAt && dateToLongDateString(lastStartedAt)
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={[name, isCurrent && translate('deal.busy'), date].filter(Boolean).join(', ')}
      activeOpacity={0.8}
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.indicator}>
        <View style={[styles.line, !isFirst && (isReached ? styles.reached : styles.ahead)]} />
        <View style={[styles.dot, isFirst && styles.firstDot, isReached ? styles.reached : styles.outline]}>
          {isCurrent && !isFirst && <Image source={icons.checkmarkSmall} style={styles.checkmark} />}
        </View>
        <View style={[styles.line, !isLast && (phaseState === 'done' ? styles.reached : styles.ahead)]} />
      </View>
      <View style={styles.texts}>
        <Body>{name}</Body>
        {date ? <Meta>{date}</Meta> : null}
      </View>
      {isPending && <Spinner color={Tints.mint} />}
    </TouchableOpacity>
  )
}

const grid = Metrics.gridSize

/**
 * The two lines share the height left by the dot, which keeps it in the middle. That is why the
 * first and last step still render their outer line, only without a colour. The radius is half the
 * width of the large dot and more than half that of the small one, so both are round.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 70, paddingRight: 2 * grid },
  indicator: { width: 50, alignItems: 'center' },
  line: { flex: 1, width: 1 },
  dot: {
    width: 2.8 * grid,
    height: 2.8 * grid,
    borderRadius: 1.4 * grid,
    alignItems: 'center',
    justifyContent: 'center',
  },
  firstDot: { width: 1.2 * grid, height: 1.2 * grid },
  reached: { backgroundColor: Tints.mint },
  ahead: { backgroundColor: Tints.neutral },
  outline: { borderWidth: 1, borderColor: Tints.neutral, backgroundColor: Tints.neutralLightest },
  checkmark: { width: 14, height: 14, tintColor: Tints.neutralLightest },
  texts: { flex: 1, justifyContent: 'center' },
})

/*
 * Draws one time record as a card: icon, title, customer and duration in one pressable area, a
 * resume button beside it, and a bar below for the record's part of the day. It selects nothing
 * from the store; the values come in as props, and presses go back to the parent with the record's
 * id.
 */
import { memo } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { secondsToString } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import type { TimeRecord } from '@/records/types/time'
import { PartitionBar } from '@/ui/bars/PartitionBar'
import { Icon } from '@/ui/buttons/ActionIcon'
import { XtraSmall } from '@/ui/text/tokenTexts'
import { Body, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { iconOfKind } from '../kinds'
import type { Partition } from './partitions'

/**
 * The partition's fields are optional here, and the bar is handed undefined where a parent leaves
 * them out.
 */
export interface RecordRowProps extends Partial<Partition> {
  record: TimeRecord
  /** Chooses the icon. */
  kind?: string
  customerName?: string
  onCardPress: (id: string) => void
  onResumePress: (id: string) => void
}

/**
 * The props are compared shallowly, so a row skips a render only if its record object and both
 * handlers are the same ones as before.
 */
export const RecordRow = memo(function RecordRow(props: RecordRowProps) {
  // The default applies to undefined alone: a parent that finds no kind falls back to the
  // subject's own type, while null would stay as it is.
  const { record, kind = record.subject?.type, customerName, onCardPress, onResumePress } = props
  // An empty description also gets the placeholder, which ?? would let through as a blank title.
  // The resume button's label repeats the title, so that a screen reader can tell the buttons
  // apart.
  const title = record.description || translate('timer.no_description')
  const icon = iconOfKind(kind)
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <TouchableOpacity accessibilityRole="button" onPress={() => onCardPress(record.id)} style={styles.content}>
          {icon ? <Icon icon={icon} color={Tints.tealDark} /> : null}
          <View style={styles.titles}>
            <Title>{title}</Title>
            {customerName ? (
              <XtraSmall numberOfLines={1} style={styles.grey}>
                {customerName}
              </XtraSmall>
            ) : null}
          </View>
          <Body style={[styles.grey, styles.duration]}>{secondsToString(record.duration ?? 0)}</Body>
        </TouchableOpacity>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={`${translate('timer.resume')}: ${title}`}
          onPress={() => onResumePress(record.id)}
          style={styles.resume}
        >
          <Icon icon={icons.playBadged} color={Tints.neutralDark} />
        </TouchableOpacity>
      </View>
      <PartitionBar
        value={props.widthPercentage}
        startedAt={props.startedAtPercentage}
        backgroundColor={Tints.neutralLight}
      />
    </View>
  )
})

/**
 * Tabular figures are all equally wide, which keeps the durations of the rows in line.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: Tints.neutralLightest },
  line: { minHeight: Metrics.cellHeight, flexDirection: 'row' },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * Metrics.gridSize,
    paddingLeft: 2 * Metrics.gridSize,
  },
  titles: { flex: 1 },
  grey: { color: Tints.neutralDarkest },
  duration: { fontVariant: ['tabular-nums'] },
  resume: { justifyContent: 'center', paddingLeft: 1.5 * Metrics.gridSize, paddingRight: 2 * Metrics.gridSize },
})

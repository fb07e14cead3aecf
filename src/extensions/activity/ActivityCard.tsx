/*
 * Draws one activity as a card on a vertical timeline, with a marker, a title, a date and a
 * description that can be unfolded. Whether the activity leads to another record decides much of
 * the look: with one there are a frame, a chevron and something to open, without one just the
 * texts. Pressing the row opens the record, and the toggle below it changes only the card's own
 * state. Both report to analytics through the store.
 */
import { memo, useState } from 'react'
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { openRecord } from '@/core/navigation/openRecord'
import { cardIcons, colorsByCode } from '@/extensions/activity/look'
import { relatedRecord } from '@/extensions/activity/relatedRecord'
import { dateToActivityItemFormatString } from '@/extensions/activity/sections'
import type { Activity } from '@/extensions/activity/types'
import { isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { PressArea } from '@/ui/controls/PressArea'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface ActivityCardProps extends Activity {
  /** The customer whose history it is. */
  parentId: string
  /** The timeline ends at the last card of each section. */
  isLast: boolean
}

/**
 * One entry on the timeline. The marker and the title share a row, which keeps them level without measuring; the frame
 * lies behind that row and the description's.
 */
export const ActivityCard = memo(function ActivityCard(props: ActivityCardProps) {
  const { title, recordedAt, description, relatesTo, parentId, isLast } = props
  const dispatch = useDispatch()
  // Held by the card itself, so a card that is unmounted and mounted again starts folded.
  const [isExpanded, setIsExpanded] = useState(false)
  const date = dateToActivityItemFormatString(isoToDate(recordedAt))
  // The customer's id goes along because the outcome depends on whose history is shown. Without a
  // result the card has no frame, chevron or press handler.
  const record = relatedRecord(relatesTo, parentId)

  // Takes over the empty value when there is no record, so PressArea then gets no function.
  const open =
    record &&
    (() => {
      openRecord(record)
      // Not every record comes with an event; one without is opened all the same, but not tracked.
      if (record.event) dispatch(track(record.event, SOURCES.ACTIVITY_FEED))
    })
  const toggle = () => {
    // isExpanded still has the value from before the press, so unfolding is tracked and folding
    // isn't.
    if (!isExpanded) dispatch(track(EVENTS.ACTIVITY_FEED.OPEN_DETAIL, SOURCES.ACTIVITY_FEED))
    setIsExpanded(!isExpanded)
  }

  return (
    <View style={styles.card}>
      {record && <View style={styles.frame} />}
      <PressArea onPress={open} style={styles.row}>
        <View style={styles.timeline}>
          <View style={styles.line} />
          <Marker {...props} />
          <View style={[styles.line, isLast && styles.noLine]} />
        </View>
        <View style={styles.heading}>
          <View style={styles.texts}>
            <Body numberOfLines={0}>{title}</Body>
            {date ? <Meta style={styles.date}>{date}</Meta> : null}
          </View>
          {record && <Image source={icons.chevronRight} style={styles.chevron} />}
        </View>
      </PressArea>
      {description ? (
        <View style={styles.row}>
          <View style={styles.timeline}>
            <View style={[styles.line, isLast && styles.noLine]} />
          </View>
          <View style={styles.details}>
            {isExpanded && <Body numberOfLines={0}>{description}</Body>}
            <TouchableOpacity
              accessibilityRole="button"
              aria-expanded={isExpanded}
              onPress={toggle}
              style={styles.toggle}
            >
              <Meta style={styles.toggleText}>
                {translate(isExpanded ? 'activity_feed.hide_description' : 'activity_feed.show_description')}
              </Meta>
            </TouchableOpacity>
          </View>
        </View>
      ) : null}
    </View>
  )
})

/**
 * A small plain dot for 'general', a circle with an icon for the other types. The early return
 * also means that cardIcons needs no entry for 'general'.
 */
function Marker({ iconType, iconColorCode }: Pick<Activity, 'iconType' | 'iconColorCode'>) {
  const color = { backgroundColor: colorsByCode[iconColorCode] }
  if (iconType === 'general') return <View style={[styles.dot, color]} />
  return (
    <View style={[styles.circle, color]}>
      <Image source={icons[cardIcons[iconType]]} style={styles.icon} />
    </View>
  )
}

/**
 * The width of the timeline column as well as the size of the circle. The frame's left edge is
 * worked out from it, so the two move together.
 */
const MARKER = 36
const GAP = 12
/**
 * The space between the frame and the card's top and bottom. The heading adds INNER to it, which
 * keeps the title that far inside the frame.
 */
const OUTER = 6
const INNER = Metrics.gridSize
const SIDES = 2 * Metrics.gridSize

/**
 * An absolute position ignores the card's padding, so the frame adds SIDES itself: its left edge
 * lies at SIDES + 36 + 12, where the text column starts. The lines grow to fill the timeline above
 * and below the marker, and so meet those of the neighbouring cards. On the last card noLine makes
 * the lower line transparent instead of removing it, as the marker would otherwise lose its place
 * in the middle.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: SIDES },
  frame: {
    position: 'absolute',
    top: OUTER,
    bottom: OUTER,
    left: SIDES + MARKER + GAP,
    right: SIDES,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLightest,
  },
  row: { flexDirection: 'row' },
  timeline: { width: MARKER, marginRight: GAP, alignItems: 'center' },
  line: { flex: 1, width: 1, backgroundColor: Tints.neutral },
  noLine: { backgroundColor: Tints.transparent },
  circle: {
    width: MARKER,
    height: MARKER,
    marginVertical: 4,
    borderRadius: MARKER / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 16, height: 16, marginVertical: 4, borderRadius: 8 },
  icon: { tintColor: Tints.neutralLightest },
  heading: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: OUTER + INNER,
    paddingHorizontal: GAP,
  },
  texts: { flex: 1 },
  date: { fontSize: 12 },
  chevron: { tintColor: Tints.teal },
  details: { flex: 1, paddingHorizontal: GAP },
  // The words stand at the top of their touch area, close to what they belong to.
  toggle: { minHeight: 44, paddingTop: 4, alignSelf: 'flex-start' },
  toggleText: { color: Tints.aquaDark },
})

/*
 * Draws the records of one day as a virtualised list, with a total beneath them and a failure or
 * empty state where it applies. The parent hands in the records, and the status of the day's
 * request comes from the store under the same day key. Each record's share of the day is worked
 * out for the whole list at once and spread into the row component, along with the press handlers.
 * Pulling to refresh and both ways to retry go through the same onRefresh.
 */
import { type ComponentType, useCallback, useMemo } from 'react'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { openRecord } from '@/core/navigation/openRecord'
import { showError } from '@/core/toasts/showError'
import { secondsToString } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import { dayStatusSelectorFactory } from '@/records/timeRecords/selectors'
import type { TimeRecord } from '@/records/types/time'
import type { ScrollProps } from '@/ui/collapsable/collapse'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadFailedBar } from '@/ui/feedback/LoadFailedLine'
import { useRequest } from '@/ui/kit/useRequest'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { centred } from '@/ui/layout/centred'
import { RefreshControl } from '@/ui/refresh/RefreshControl'
import { Small, Title } from '@/ui/text/tokenTexts'
import { BaseStyles } from '@/ui/tokens/baseStyles'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { actionCreators as timer } from '../timer/actions'
import { getPartitions, totalOf } from './partitions'
import type { RecordRowProps } from './RecordRow'

interface DayListProps {
  /** The day's key. */
  day: string
  /**
   * Shown in the order given. The bars' offsets and the top and bottom pieces of the box go by
   * position, so any sorting has to be done before.
   */
  records: readonly TimeRecord[]
  /**
   * Gets the record, its partition and the two press handlers. It has to be the same component
   * from one render to the next, or React mounts every row afresh.
   */
  Row: ComponentType<RecordRowProps>
  /** Of a record's bar, in percent. */
  leastWidth?: number
  /** A border runs round the rows. */
  isBoxed?: boolean
  onRefresh: () => void
  scrollProps?: ScrollProps
}

/** One day's records with their total. Records that couldn't be renewed stay, under a line that says so. */
export function DayList({ day, records, Row, leastWidth = 0, isBoxed, onRefresh, scrollProps }: DayListProps) {
  // May be missing, which fetchMissingDays takes as a day not yet asked for. The list then stays
  // blank, as it is too early to call the day empty.
  const status = useSelectorFor(dayStatusSelectorFactory, day)
  // Widths and offsets depend on the day's total: 3600, 1800 and 1800 seconds give widths of 50,
  // 25 and 25 percent at offsets 0, 50 and 75. With a least width of 0.5, a last record of no time
  // is put at 99.5, so that its bar still fits on the track.
  const partitions = useMemo(() => getPartitions(records, leastWidth), [records, leastWidth])
  const presses = useRowPresses()
  // Turns on the round corners and the top margin. The hook renders the list again when the window
  // changes size.
  const isWide = useWindowDimensions().width > Metrics.contentMaxWidth
  const hasRecords = records.length > 0
  const hasFailed = Boolean(status?.error)
  // Shown only when there are no rows and the status says that loading is over. A failure with
  // rows goes to the bar above the list instead.
  const empty = hasFailed ? <RequestFailed onRetry={onRefresh} style={styles.empty} /> : <NoActivity />
  // The list is virtualised, so each row draws its own piece of the box.
  const pieceOfBox = (place: number) => [
    styles.box,
    place === 0 && [styles.boxTop, isWide && styles.roundTop],
    place === records.length - 1 && [styles.boxBottom, isWide && styles.roundBottom],
  ]
  return (
    <View style={styles.day}>
      {hasFailed && hasRecords ? <LoadFailedBar error={status?.error} onRetry={onRefresh} /> : null}
      <FlatList
        {...scrollProps}
        data={records}
        extraData={partitions}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <View style={isBoxed ? pieceOfBox(index) : styles.divided}>
            <Row record={item} {...partitions[index]} {...presses} />
          </View>
        )}
        ListEmptyComponent={status && !status.isLoading ? empty : null}
        ListFooterComponent={hasRecords ? <Total seconds={totalOf(records)} /> : null}
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={status?.isLoading ?? false} onRefresh={onRefresh} />}
        contentContainerStyle={[centred, styles.content, isWide && BaseStyles.marginTopStyle]}
      />
    </View>
  )
}

/**
 * The handlers take the record's id as an argument, so one pair serves all the rows and no row
 * needs a closure of its own.
 */
function useRowPresses() {
  const dispatch = useDispatch()
  const { send: resume } = useRequest(timer.resumeTimeTracking, undefined, showError)
  const onCardPress = useCallback(
    (id: string) => {
      openRecord({ type: 'timeRecord', id })
      dispatch(track(EVENTS.TIMETRACKING.DETAIL, SOURCES.TIMETRACKING.OVERVIEW))
    },
    [dispatch],
  )
  const onResumePress = useCallback(
    (id: string) => {
      // The event is tracked as soon as the request is sent, whatever comes of it. A failure
      // reaches the user through showError.
      resume(id)
      dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.TIMETRACKING.RESUME))
    },
    [dispatch, resume],
  )
  // The names have to match those in RecordRowProps, since the result is spread onto the row.
  return { onCardPress, onResumePress }
}

const NoActivity = () => (
  <View style={styles.empty}>
    <Title style={styles.heading}>{translate('timetracking.no_activity')}</Title>
    <Small style={styles.line}>{translate('timetracking.add_new_record')}</Small>
  </View>
)

const Total = ({ seconds }: { seconds: number }) => (
  <Small style={[styles.line, styles.total]}>{`${translate('timetracking.total')}: ${secondsToString(seconds)}`}</Small>
)

/**
 * The hairline is the thinnest line the platform can draw and varies with the screen's density, so
 * this width does too.
 */
const BORDER = 2 * StyleSheet.hairlineWidth
/**
 * Taken out of the shared style so that the first and last rows can round just their own corners.
 * A single record is both, and gets all four.
 */
const { borderRadius } = BaseStyles.borderRadiusStyle

const styles = StyleSheet.create({
  day: { flex: 1 },
  divided: { borderBottomWidth: Metrics.lineWidth, borderColor: Tints.neutral },
  box: {
    overflow: 'hidden',
    borderColor: Tints.neutral,
    borderLeftWidth: BORDER,
    borderRightWidth: BORDER,
    borderBottomWidth: Metrics.lineWidth,
  },
  boxTop: { borderTopWidth: BORDER },
  boxBottom: { borderBottomWidth: BORDER },
  roundTop: { borderTopLeftRadius: borderRadius, borderTopRightRadius: borderRadius },
  roundBottom: { borderBottomLeftRadius: borderRadius, borderBottomRightRadius: borderRadius },
  content: { flexGrow: 1 },
  empty: { height: 'auto', flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 2 * Metrics.gridSize },
  heading: { marginBottom: Metrics.gridSize, color: Tints.tealDarkest },
  line: { textAlign: 'center', color: Tints.neutralDarkest },
  // The last row's play button can be scrolled clear of the floating one.
  total: { marginTop: 2 * Metrics.gridSize, marginBottom: 6 * Metrics.gridSize, color: Tints.neutralDark },
})

/*
 * Draws one day of the dashboard and keeps nothing but which sections are folded; date, items and
 * error come in as props, and wishes go out through callbacks. Stepping a day, going to today,
 * retrying and pulling to refresh all pass through `onShowDay`, so there is a single way to load.
 * The items and the error together decide what is seen: placeholders, rows, a bar above the rows,
 * or a failure message in their place.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons } from '@/common/assets/images'
import { addDays, isToday, subtractDays } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { AddItemButton } from '@/shell/AddItemButton'
import { DaySection } from '@/shell/dashboard/DaySection'
import { DueRow, ScheduledRow } from '@/shell/dashboard/ItemRows'
import type { DueItem, ScheduledItem } from '@/shell/dashboard/items'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { DaySwitcher } from '@/ui/daySwitcher/DaySwitcher'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadFailedBar } from '@/ui/feedback/LoadFailedLine'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { centred } from '@/ui/layout/centred'
import { Metrics } from '@/ui/tokens/metrics'
import { RefreshControl } from '@/ui/refresh/RefreshControl'
import { Tints } from '@/ui/tokens/tints'

interface DashboardProps {
  date: Date
  /** Also true while a day that is ready is asked for again. */
  isLoading: boolean
  /** Of the last request, when it or a part of it failed. */
  error: unknown
  /** Absent until they have come, as the items below are. */
  dueItems: readonly DueItem[] | undefined
  /**
   * Undefined means not here yet, an empty list means nothing is planned; `DaySection` draws these
   * differently.
   */
  scheduledItems: readonly ScheduledItem[] | undefined
  /**
   * Reaches each `ScheduledRow`, so it governs the done label of the other scheduled items as well
   * as that of calls.
   */
  showsDoneCalls: boolean
  /**
   * May be called with the date already shown, to load it again. `DashboardScreen` ignores the
   * call while a request is running.
   */
  onShowDay: (date: Date) => void
  /**
   * Passed down to the memoised rows as it is, so it should keep its identity between renders. The
   * same goes for the scheduled one.
   */
  onOpenDueItem: (item: DueItem) => void
  onOpenScheduledItem: (item: ScheduledItem) => void
  onAdd: () => void
}

/** One day of the user: the tasks that are due, and below them what is planned hour by hour. */
export function Dashboard(props: DashboardProps) {
  const { date, isLoading, error, dueItems, scheduledItems, onShowDay, onAdd } = props
  // One of the two lists is enough. An empty list counts too, since `[]` is truthy: due `[]` with
  // scheduled undefined gives true.
  const hasCome = Boolean(dueItems ?? scheduledItems)
  const showAgain = () => onShowDay(date)
  // An error with items in hand adds a bar and leaves the rows readable; an error with neither
  // list replaces the whole day. When one list came and the other failed, the bar shows, the first
  // section has its rows and the second is left out by `DaySection`.
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
      <DashboardHeader isTodayShown={isToday(date)} onShowDay={onShowDay} onAdd={onAdd} />
      <DaySwitcher
        currentDate={date}
        onPreviousPress={() => onShowDay(subtractDays(date, 1))}
        onNextPress={() => onShowDay(addDays(date, 1))}
      />
      <View style={styles.body}>
        {error && hasCome ? <LoadFailedBar error={error} onRetry={showAgain} /> : null}
        <Collapsable renderFAB={(style) => <AddItemButton onPress={onAdd} style={style} />}>
          {(scrollProps) => (
            <ScrollView
              {...scrollProps}
              refreshControl={<RefreshControl refreshing={isLoading} onRefresh={showAgain} />}
              contentContainerStyle={[centred, styles.content]}
            >
              {error && !hasCome ? <RequestFailed onRetry={showAgain} style={styles.failed} /> : <Day {...props} />}
            </ScrollView>
          )}
        </Collapsable>
      </View>
    </SafeAreaView>
  )
}

interface DashboardHeaderProps extends Pick<DashboardProps, 'onShowDay' | 'onAdd'> {
  isTodayShown: boolean
}

/**
 * The date is made at the press and not at the render, so a screen left open past midnight still
 * goes to the right day. The add button sits here when the look is not Android's.
 */
const DashboardHeader = ({ isTodayShown, onShowDay, onAdd }: DashboardHeaderProps) => (
  <TitleBar
    left={
      <Header.Button
        icon={icons.calendarToday}
        accessibilityLabel={translate('date.today')}
        disabled={isTodayShown}
        onPress={() => onShowDay(new Date())}
      />
    }
    title={translate('tabs.dashboard')}
  >
    {!isAndroidLook && <Header.Button icon={icons.add} accessibilityLabel={translate('tabs.add')} onPress={onAdd} />}
  </TitleBar>
)

/**
 * The fold state lives here, so it outlasts a change of day but is lost when the failure message
 * takes this component's place; both sections are then open again.
 */
function Day(props: DashboardProps) {
  const { date, error, dueItems, scheduledItems, showsDoneCalls, onOpenDueItem, onOpenScheduledItem } = props
  const [isDueCollapsed, setIsDueCollapsed] = useState(false)
  const [isScheduledCollapsed, setIsScheduledCollapsed] = useState(false)
  // Only picks the wording for an empty section; the items do not depend on it.
  const isTodayShown = isToday(date)
  return (
    <>
      <DaySection
        title={translate('dashboard.due')}
        emptyText={translate(isTodayShown ? 'dashboard.empty_due' : 'dashboard.empty_due_not_today')}
        hasFailed={Boolean(error)}
        collapsed={isDueCollapsed}
        onPress={() => setIsDueCollapsed(!isDueCollapsed)}
        items={dueItems}
        renderItem={(item) => <DueRow item={item} onPress={onOpenDueItem} />}
      />
      <DaySection
        title={translate('dashboard.scheduled')}
        emptyText={translate(isTodayShown ? 'dashboard.empty_scheduled' : 'dashboard.empty_scheduled_not_today')}
        hasFailed={Boolean(error)}
        collapsed={isScheduledCollapsed}
        onPress={() => setIsScheduledCollapsed(!isScheduledCollapsed)}
        items={scheduledItems}
        renderItem={(item) => <ScheduledRow item={item} showsDone={showsDoneCalls} onPress={onOpenScheduledItem} />}
      />
    </>
  )
}

/** Leaves the last row free of the floating button. */
const BUTTON_ROOM = 11 * Metrics.gridSize

/**
 * `flexGrow` lets short content fill the scroll view, which gives the failure message the full
 * height to grow into.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.tealDarkest },
  body: { flex: 1, overflow: 'hidden', backgroundColor: Tints.neutralLight },
  content: {
    flexGrow: 1,
    paddingBottom: isAndroidLook ? BUTTON_ROOM : 2 * Metrics.gridSize,
  },
  failed: { flexGrow: 1, height: 'auto' },
})

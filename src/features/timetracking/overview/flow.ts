/*
 * Decides when time records are fetched. One watcher reacts to the screens coming up, the other to
 * actions that load a day, move to another or change the visible date. Moves and refreshes take
 * their day from the store's current date, and a status for each day tells which ones have been
 * asked for.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { type Flow, put, select } from '@/core/kit/flow'
import { onAppear, onEvery, onShow } from '@/core/kit/listen'
import { onLoad, perform } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Failed } from '@/core/kit/result'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectCurrentUserId } from '@/core/users/selectors'
import { withPermission } from '@/core/users/withPermission'
import { addMinutes, dateToISO, getEndOfDay, getStartOfDay, subtractDays, subtractMinutes } from '@/localisation/dates'
import { actionCreators as records } from '@/records/timeRecords/actions'
import { handleFetchTimeTrackingsFlow } from '@/records/timeRecords/flow'
import { dayStatusSelectorFactory, selectCurrentDate } from '@/records/timeRecords/selectors'
import { actionCreators as timer } from '../timer/actions'
import { actionCreators } from './actions'
import { selectIsSwipeable } from './selectors'

export function* watchTimeTracking(): Flow {
  yield* onAppear(ROUTES.TIME_TRACKING_OVERVIEW, () => put(track(EVENTS.TAB_BAR.OPEN_TIMETRACKING, SOURCES.TAB_BAR)))
  yield* onShow(ROUTES.TIME_TRACKING_OVERVIEW, fetchTimeTrackingOverviewFlow)
  yield* onAppear(ROUTES.TIME_TRACKING_DETAIL, withPermission(PERMISSION_MODULES.TIME_TRACKING))
  yield* onEvery(actionCreators.fetchTimeTrackingsOverviewRequest, fetchTimeTrackingOverviewFlow)
}

/**
 * The handler for these ignores the action itself and fetches whatever day is current.
 */
const dayMoves = [
  records.fetchTimeTrackingsToday,
  records.fetchTimeTrackingsPrevious,
  records.fetchTimeTrackingsNext,
  records.refreshTimeTrackings,
]

export function* watchTimetrackingOverview(): Flow {
  yield* onLoad(records.fetchTimeSheets, fetchDay)
  yield* onEvery(dayMoves, function* () {
    // Read once and handed to both calls below, so the answer belongs to the day that was asked
    // for, even if the user has moved on since.
    const day = yield* select(selectCurrentDate)
    yield* perform(records.fetchTimeSheets, day, fetchDay(day))
  })
  yield* onEvery(records.updateVisibleDate, fetchMissingDays)
}

/** The pager loads three days ahead of the way back, so that a swipe lands on records. */
function* fetchMissingDays(): Flow {
  // For 10 March the loop looks at the 10th, 9th, 8th and 7th, the shown day first. Any status
  // counts as asked for, even one with an error, so a failed day isn't tried again at every swipe;
  // that is left to the retry in DayList.
  const shown = yield* select(selectCurrentDate)
  for (const day of [0, 1, 2, 3].map((days) => subtractDays(shown, days))) {
    if (!(yield* select(dayStatusSelectorFactory(day)))) yield* put(records.fetchTimeSheets.request(day))
  }
}

/**
 * The refresh renews the shown day even if its records are there. The days behind it are only
 * filled in where they are missing, and only for the pager.
 */
function* fetchTimeTrackingOverviewFlow(): Flow {
  yield* put(timer.fetchTimerWithSubject.request())
  yield* put(records.refreshTimeTrackings())
  if (yield* select(selectIsSwipeable)) yield* fetchMissingDays()
}

/** The service's bounds leave out what lies on them, so the day is a minute wider on each side. */
function* fetchDay(day: Date): Flow<Date | Failed> {
  // For 10 March this asks from 23:59 on the 9th to about a minute past midnight on the 11th, so a
  // record that starts at exactly 00:00 on the 10th lies inside the bounds.
  const filter = {
    user_id: yield* select(selectCurrentUserId),
    started_after: dateToISO(subtractMinutes(getStartOfDay(day), 1)),
    ended_before: dateToISO(addMinutes(getEndOfDay(day), 1)),
  }
  // A failure is handed back as a value and not thrown. Success yields just the day, not its
  // records.
  const result = yield* handleFetchTimeTrackingsFlow({ payload: { page: { size: PAGE_SIZE }, filter } })
  return 'error' in result ? result : day
}

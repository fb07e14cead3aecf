import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import type { Payload } from '@/core/kit/actions'
import { all, type Flow, put, select } from '@/core/kit/flow'
import { onLatest, onShow } from '@/core/kit/listen'
import type { Failed, Result } from '@/core/kit/result'
import { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserId } from '@/core/users/selectors'
import { handleFetchCallList } from '@/features/calls/records/flow'
import { dateToAPIDate, dateToISO, getEndOfDay, getStartOfDay, isoToDate } from '@/localisation/dates'
import { handleFetchActivityTypes } from '@/records/activityTypes/flow'
import { selectActivityTypesById } from '@/records/activityTypes/selectors'
import { handleFetchCalendarEventList } from '@/records/events/flow'
import { handleFetchTaskList } from '@/records/tasks/flow'
import type { CalendarEvent } from '@/records/types/calendar'
import { actionCreators, type DayItems } from '@/shell/dashboard/actions'
import { selectDate } from '@/shell/dashboard/selectors'

export function* watchDashboard(): Flow {
  yield* onShow(ROUTES.TABS_DASHBOARD, fetchDashboardFlow)
}

export function* watchDashboardFlow(): Flow {
  // Only the day that was asked for last counts: what still comes for another one is dropped.
  yield* onLatest(actionCreators.fetchDashboardItems.request, handleFetchDashboard)
}

/** The day that was shown last, which need not be today. */
function* fetchDashboardFlow(): Flow {
  yield* put(actionCreators.fetchDashboardItems.request({ date: yield* select(selectDate) }))
}

const selectFetchesCalls = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.CALLS_LIST_DOMAIN_REFACTOR)

function* handleFetchDashboard({ payload: { date } }: Payload<{ date: Date }>): Flow {
  const fetchItems = (yield* select(selectFetchesCalls)) ? fetchAtOnce : fetchInTurn
  const { error, ...items } = yield* fetchItems(describeDay(date, yield* select(selectCurrentUserId)))
  const { success, failure } = actionCreators.fetchDashboardItems
  // What has come shows, whatever has become of the rest.
  yield* put(success(items))
  if (error) yield* put(failure(error))
}

/** The three lists of a day, as the service is asked for them. */
function describeDay(date: Date, userId: string | undefined) {
  const start = dateToISO(getStartOfDay(date))
  const end = dateToISO(getEndOfDay(date))
  const day = dateToAPIDate(date)
  return {
    events: { filter: { user_id: userId, ends_after: start, starts_before: end }, include: 'task,links' },
    tasks: { filter: { user_id: userId, due_by: day, due_from: day } },
    calls: { filter: { user_id: userId, scheduled_after: start, scheduled_before: end } },
  } as const
}

type Day = ReturnType<typeof describeDay>

type Fetched = Partial<DayItems & Failed>

function* fetchInTurn({ events, tasks }: Day): Flow<Fetched> {
  const eventIds = yield* fetchEventIds(events)
  return 'error' in eventIds ? eventIds : { ...eventIds, ...(yield* fetchTaskIds(tasks)) }
}

/** Also fetches the calls, whose records say whether they are done. The day can be shown without them. */
function* fetchAtOnce({ events, tasks, calls }: Day): Flow<Fetched> {
  const [eventIds, taskIds] = yield* all([fetchEventIds(events), fetchTaskIds(tasks), handleFetchCallList(calls)])
  const errors = [eventIds, taskIds].map((result) => ('error' in result ? result.error : null))
  return { ...eventIds, ...taskIds, error: errors.some(Boolean) ? errors : undefined }
}

function* fetchTaskIds(fields: Day['tasks']): Flow<Result<Pick<DayItems, 'taskIds'>>> {
  const result = yield* handleFetchTaskList(fields)
  return 'error' in result ? result : { taskIds: [...result.tasks.keys()] }
}

type EventIds = Omit<DayItems, 'taskIds'>

function* fetchEventIds(fields: Day['events']): Flow<Result<EventIds>> {
  const result = yield* handleFetchCalendarEventList(fields)
  if ('error' in result) return result
  const kinds = yield* getActivityTypeNames()
  if ('error' in kinds) return kinds
  const start = isoToDate(fields.filter.ends_after)
  // The service also names what has ended with the midnight before.
  const events = [...result.calendarEvents.values()].filter(
    ({ starts_at, ends_at }) => isoToDate(ends_at) > start || isoToDate(starts_at) >= start,
  )
  const idsOf = (kind: string) => events.flatMap((event) => (kinds.nameOf(event) === kind ? [event.id] : []))
  return { meetingEventIds: idsOf('meeting'), callEventIds: idsOf('call'), taskEventIds: idsOf('task') }
}

/** Should the activity types not have come at start-up, they are asked for now: without them every day looks empty. */
function* getActivityTypeNames(): Flow<Result<{ nameOf: (event: CalendarEvent) => string | undefined }>> {
  if ((yield* select(selectActivityTypesById)).isEmpty()) {
    const result = yield* handleFetchActivityTypes()
    if ('error' in result) return result
  }
  const byId = yield* select(selectActivityTypesById)
  return { nameOf: ({ activity_type: type }) => byId.get(type?.id) }
}

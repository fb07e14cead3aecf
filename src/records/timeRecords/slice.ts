import { Map as ImmutableMap } from 'immutable'
import { type Collection, mergeRecords, noRecords, type RecordsById, toIds, toList } from '@/core/kit/records'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { failed, idle, type Loading, loading } from '@/core/kit/requestState'
import { addDays, parseToDate, subtractDays } from '@/localisation/dates'
import { actionCreators as actions, type TimeRecordsQuery } from '@/records/timeRecords/actions'
import { dayKeyOf } from '@/records/timeRecords/days'
import type { TimeRecord } from '@/records/types/time'

interface TimeRecordsState {
  /** Also those of colleagues, which come with a task or a call. */
  byId: RecordsById<TimeRecord>
  /** How the request for each day stands, by its key. A day that isn't here is asked for when it is shown. */
  byStartDate: ImmutableMap<string, Loading>
  isFetching: boolean
  isSaving: boolean
  errors: unknown
  /** The day that the overview shows. */
  currentDate: Date
}

type State = Slice<TimeRecordsState>

function isAskedFor(record: TimeRecord, { filter = {} }: TimeRecordsQuery) {
  const { user_id, subject, started_after, ended_before } = filter
  return (
    (!user_id || record.user?.id === user_id) &&
    (!subject || (record.subject?.type === subject.type && record.subject.id === subject.id)) &&
    (!started_after || Date.parse(record.started_at) > Date.parse(started_after)) &&
    (!ended_before || Date.parse(record.ended_at) < Date.parse(ended_before))
  )
}

/** What a whole list lacks has been removed elsewhere. A full page may not be the whole list. */
function withList(byId: RecordsById<TimeRecord>, records: Collection<TimeRecord>, query?: TimeRecordsQuery) {
  const listed = new Set(toIds(records))
  const isWhole = query && listed.size < (query.page?.size ?? Infinity) && (query.page?.number ?? 1) === 1
  const gone = isWhole ? byId.filter((record) => !listed.has(record.id) && isAskedFor(record, query)).keys() : []
  return mergeRecords(byId.deleteAll(gone), records)
}

/** What a subject belongs to comes only when it is asked for. It holds for as long as the subject is the same. */
function withRelated(record: TimeRecord, stored?: TimeRecord): TimeRecord {
  const isSameSubject = record.subject?.type === stored?.subject?.type && record.subject?.id === stored?.subject?.id
  return !record.relates_to && stored?.relates_to && isSameSubject
    ? { ...record, relates_to: stored.relates_to }
    : record
}

const withDay = (state: State, day: Date | undefined, status: Loading) =>
  day ? patch(state, { byStartDate: state.get('byStartDate').set(dayKeyOf(day), status) }) : state

/** Whatever renews the shown day may have changed any other, such as a timer that was started on it. */
const loadingDay = (state: State, currentDate: Date) =>
  withDay(patch(state, { currentDate, byStartDate: ImmutableMap() }), currentDate, loading)

/** A day that was outdated while its reply was on the way stays so. */
const endDay = (state: State, day: Date | undefined, status: Loading) =>
  day && state.get('byStartDate').has(dayKeyOf(day)) ? withDay(state, day, status) : state

const reducer = createReducer(
  slice<TimeRecordsState>({
    byId: noRecords(),
    byStartDate: ImmutableMap(),
    isFetching: false,
    isSaving: false,
    errors: null,
    currentDate: new Date(),
  }),
  on([actions.fetchTimeTrackings.request, actions.fetchTimeTracking.request], (state) =>
    patch(state, { isFetching: true, errors: null }),
  ),
  on(actions.fetchTimeTrackings.success, (state, records, { meta: query }) =>
    patch(state, { isFetching: false, byId: withList(state.get('byId'), records, query) }),
  ),
  on(actions.fetchTimeTracking.success, (state, records) => {
    const byId = state.get('byId')
    const read = toList(records).map((record) => withRelated(record, byId.get(record.id)))
    return patch(state, { isFetching: false, byId: mergeRecords(byId, read) })
  }),
  on([actions.fetchTimeTrackings.failure, actions.fetchTimeTracking.failure], (state, errors) =>
    patch(state, { isFetching: false, errors }),
  ),

  on(actions.updateVisibleDate, (state, date) => patch(state, { currentDate: parseToDate(date) })),
  on(actions.fetchTimeTrackingsToday, (state) => loadingDay(state, new Date())),
  on(actions.fetchTimeTrackingsPrevious, (state) => loadingDay(state, subtractDays(state.get('currentDate'), 1))),
  on(actions.fetchTimeTrackingsNext, (state) => loadingDay(state, addDays(state.get('currentDate'), 1))),
  on(actions.refreshTimeTrackings, (state) => loadingDay(state, state.get('currentDate'))),
  on(actions.fetchTimeSheets.request, (state, day) => withDay(state, day, loading)),
  on(actions.fetchTimeSheets.success, (state, day) => endDay(state, day, idle)),
  on(actions.fetchTimeSheets.failure, (state, error, { meta: day }) => endDay(state, day, failed(error))),

  on(actions.addTimeTracking.request, (state) => patch(state, { isSaving: true, errors: null })),
  on(actions.addTimeTracking.success, (state) => patch(state, { isSaving: false })),
  on(actions.addTimeTracking.failure, (state, errors) => patch(state, { isSaving: false, errors })),
  on(actions.editTimeTracking.failure, (state, errors) => patch(state, { errors })),
  on(actions.deleteTimeTracking.success, (state, id) => patch(state, { byId: state.get('byId').delete(id) })),
)

/** Whoever signs in starts on the day of that moment, however long the app has been open. */
export const newTimetrackingReducer: typeof reducer = (state, action) =>
  state ? reducer(state, action) : patch(reducer(state, action), { currentDate: new Date() })

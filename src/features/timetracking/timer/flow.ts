import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import type { TimerInput } from '@/core/api/fields'
import { objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { ask, attempt, onLoad, onRequest } from '@/core/kit/onRequest'
import type { Outcome } from '@/core/kit/requests'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { showError, showLoadError } from '@/core/toasts/showError'
import { dateToISO } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { sendChanges } from '@/records/kit/writeRecord'
import { actionCreators as records } from '@/records/timeRecords/actions'
import { dayKeyOf } from '@/records/timeRecords/days'
import { selectCurrentDate, timeTrackingByIdSelectorFactory } from '@/records/timeRecords/selectors'
import type { DateTime, Identified } from '@/records/types/common'
import type { Timer } from '@/records/types/time'
import { actionCreators as overview } from '../overview/actions'
import { actionCreators as actions } from './actions'
import { meansNoTimer } from './noTimer'
import { selectTimer, selectTimerId } from './selectors'
import { fetchSubjectFlow } from './subjectFlow'
import { alone, inTurn } from './turns'
import { selectStoredBody, selectTimerBody, type TimerChanges } from './values'

export function* watchTimer(): Flow {
  yield* onLoad(actions.fetchTimer, readTimer)
  yield* onRequest(actions.updateTimer, function* (fields) {
    // There is one timer at most: the call takes no id.
    const update = ({ id: _id, ...changes }: TimerInput & Identified) => api.timers.update(changes)
    yield* sendChanges({ update }, { id: 'timer', ...fields }, {}, yield* select(selectStoredBody))
  })
  yield* onRequest(actions.startTimer, () => alone(handleStartTimerFlow()))
  yield* onRequest(actions.stopTimer, handleStopTimerFlow)
}

export function* watchTimerInput(): Flow {
  yield* onRequest(actions.updateTimerDescription, handleUpdateTimerDescriptionFlow)
  yield* onEvery(actions.updateTimerDescription.failure, ({ payload: error }) =>
    // Leaving the field for another tab saves it too.
    call(showError, error, translate('timetracking.title')),
  )
  yield* onRequest(actions.stopTimerOverview, function* ({ description }) {
    const press = yield* notePress(yield* select(selectTimerId), withDescription(description))
    return yield* alone(handleStopTimerOverviewFlow(press))
  })
}

export function* watchTimeTrackingResume(): Flow {
  yield* onRequest(actions.resumeTimeTracking, (id) => alone(resumeTimeTrackingFlow(id, now())))
  yield* onRequest(actions.switchTimer, (id) => alone(switchTimerFlow(id, now())))
  yield* onRequest(actions.startNewTimer, startNewTimerFlow)
  yield* onEvery([actions.resumeTimeTracking.success, actions.switchTimer.success], function* ({ payload: timer }) {
    if (timer) yield* refreshPage()
  })
}

export function* watchTimerDetail(): Flow {
  yield* onLoad(actions.fetchSubject, fetchSubjectFlow)
  yield* onLoad(actions.fetchTimerWithSubject, fetchTimerWithSubjectFlow)
  // The detail has a line for it.
  yield* onEvery(actions.fetchTimerWithSubject.failure, function* ({ payload: error }) {
    const isInDetail = navigationService.getCurrentRoute() === ROUTES.TIME_TRACKING_TIMER_DETAIL
    if (!isInDetail && !meansNoTimer(error)) yield* tellUnread(error)
  })
  yield* onRequest(actions.updateTimerDetail, function* ({ id, timer }) {
    yield* inTurn(changeTimer(id, withChanges(timer)))
    // Waited for, so that the form doesn't close onto a bar with the former description. No other change waits for it.
    yield* ask(actions.fetchTimer, undefined)
  })
  yield* onRequest(actions.stopTimerDetail, function* ({ id, timer }) {
    return yield* alone(handleStopTimerDetailFlow(yield* notePress(id, withChanges(timer), now())))
  })
}

/** The bar offers a new timer meanwhile, as if none ran. */
const tellUnread = (error: unknown) =>
  call(showLoadError, error, () => void dispatch(actions.fetchTimerWithSubject.request()))

const now = () => dateToISO(new Date())

function valueOf<R>(outcome: Outcome<R>): R {
  if ('error' in outcome) throw outcome.error
  return outcome.value
}

function* readTimer(): Flow<Timer> {
  return (yield* call(api.timers.current, {})).data
}

/** Throws when the service doesn't say. */
function* isTimerRunning(): Flow<boolean> {
  const outcome = yield* ask(actions.fetchTimer, undefined)
  if ('error' in outcome && !meansNoTimer(outcome.error)) throw outcome.error
  return !('error' in outcome)
}

function* refreshPage(): Flow {
  yield* put(records.refreshTimeTrackings())
  yield* put(actions.fetchTimer.request())
}

function* fetchTimerWithSubjectFlow(): Flow {
  const { subject } = valueOf(yield* ask(actions.fetchTimer, undefined))
  if (subject) yield* put(actions.fetchSubject.request({ subject: { type: subject.type, id: subject.id } }))
}

function* handleStartTimerFlow(): Flow {
  if (yield* isTimerRunning()) valueOf(yield* ask(actions.startNewTimer, undefined))
  else yield* start()
}

/** A timer that runs on another device is stopped and logged first, without a question. */
function* startNewTimerFlow(): Flow {
  yield* stop()
  yield* put(records.refreshTimeTrackings())
  yield* start()
}

/** Only the answer may have been lost, here and below: the timer itself tells. */
function* start(): Flow {
  const started = yield* attempt(call(api.timers.start, {}))
  const current = yield* ask(actions.fetchTimer, undefined)
  if (!('error' in current)) return
  if ('error' in started) throw started.error
  yield* tellUnread(current.error)
}

/** Gives the record that the timer has become, unless nobody has told. */
function* stop(ended_at?: DateTime): Flow<Identified | undefined> {
  const running = yield* select(selectTimer)
  const stopped = yield* ask(actions.stopTimer, { ended_at })
  if (!('error' in stopped)) return stopped.value
  const current = yield* ask(actions.fetchTimer, undefined)
  const runsOn = 'error' in current ? !meansNoTimer(current.error) : current.value.id === running?.id
  if (runsOn) throw stopped.error
  return undefined
}

function* handleStopTimerFlow(end: { ended_at?: DateTime } | void): Flow<Identified> {
  const { data } = yield* call(api.timers.stop, end ?? {})
  yield* put(overview.closeConfirmResumeModal())
  return data
}

type TimerId = ReturnType<typeof selectTimerId>

/** Gives the fields of an update. It is asked when the timer has just been read. */
type Fields = (state: RootState) => TimerInput

const withChanges =
  (changes: TimerChanges): Fields =>
  (state) =>
    selectTimerBody(state, changes)

/** Without a text when the user has typed none. */
const withDescription =
  (description?: string | null): Fields =>
  () => ({ description })

/** The call doesn't say which timer it means: one that another device has started meanwhile must be seen first. */
function* changeTimer(meant: TimerId, fields: Fields): Flow {
  const current = valueOf(yield* ask(actions.fetchTimer, undefined))
  if (current.id !== meant) throw objection('timer.replaced_elsewhere')
  valueOf(yield* ask(actions.updateTimer, yield* select(fields)))
}

/** The field is also left when it goes away with its timer: the text is then not for the next one. */
function* handleUpdateTimerDescriptionFlow(description: string | null): Flow {
  const meant = yield* select(selectTimerId)
  function* rename(): Flow {
    if (!meant || meant !== (yield* select(selectTimerId))) return
    yield* changeTimer(meant, withDescription(description))
    yield* put(actions.fetchTimer.request())
  }
  yield* inTurn(rename())
}

/** "Stop" means what there was at the press, however long it takes, and whatever goes before it. */
interface Press {
  timer: TimerId
  fields: Fields
  /** By the device's clock, which may be wrong. Without it the service takes its own. */
  endedAt?: DateTime
  /** The day on show. */
  day: string
}

const selectDay = (state: RootState) => dayKeyOf(selectCurrentDate(state))

function* notePress(timer: TimerId, fields: Fields, endedAt?: DateTime): Flow<Press> {
  return { timer, fields, endedAt, day: yield* select(selectDay) }
}

/** Fails with the service's refusal when the timer was stopped elsewhere. */
function* handleStopTimerDetailFlow(press: Press): Flow<Identified | undefined> {
  const current = yield* ask(actions.fetchTimer, undefined)
  if ('error' in current && meansNoTimer(current.error)) yield* showAsStopped()
  valueOf(current)
  return yield* stopAtPress(press)
}

function* handleStopTimerOverviewFlow(press: Press): Flow {
  if (yield* isTimerRunning()) yield* stopAtPress(press)
  else yield* showAsStopped()
}

/**
 * A timer that another device has started in place of the one on the screen is stopped as it is: with the other's start
 * it would count that one's hours a second time.
 */
function* stopAtPress({ timer, fields, endedAt, day }: Press): Flow<Identified | undefined> {
  if (timer === (yield* select(selectTimerId))) valueOf(yield* ask(actions.updateTimer, yield* select(fields)))
  const record = yield* stop(endedAt)
  // The day on show would seem to lack the record. Whoever has gone to another one since the press stays there.
  const isStillThere = day === (yield* select(selectDay))
  yield* put(isStillThere ? records.fetchTimeTrackingsToday() : records.fetchTimeSheets.request(new Date()))
  return record
}

function* showAsStopped(): Flow {
  yield* put(actions.timerWasAlreadyStopped())
  yield* put(records.refreshTimeTrackings())
}

function* resumeTimeTrackingFlow(id: string, startedAt: DateTime): Flow<Timer | undefined> {
  if (!(yield* select(selectTimer))) return yield* resume(id, startedAt)
  yield* put(overview.openConfirmResumeModal({ id }))
  return undefined
}

function* switchTimerFlow(id: string, startedAt: DateTime): Flow<Timer> {
  yield* stop()
  yield* put(overview.closeConfirmResumeModal())
  return yield* resume(id, startedAt)
}

/** Gives what is known of the new timer, so that the bar runs at once. */
function* resume(id: string, started_at: DateTime): Flow<Timer> {
  try {
    const { data } = yield* call(api.timeTracking.resume, { id, started_at })
    const record = yield* select(timeTrackingByIdSelectorFactory(id))
    return { id: data.id, description: record?.description, started_at }
  } catch (error) {
    yield* put(records.refreshTimeTrackings())
    const current = yield* ask(actions.fetchTimer, undefined)
    if (isRefusal(error) || 'error' in current) throw error
    return current.value
  }
}

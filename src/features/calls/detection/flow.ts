import { actionCreators } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import { selectAppState } from '@/core/connection/selectors'
import type { Payload } from '@/core/kit/actions'
import { delay, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { navigationService, openScreens } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { sessionResumed } from '@/core/session/actions'
import { selectHasSessionEnded } from '@/core/session/selectors'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { userHasAccessToFeature } from '@/core/users/flow'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { actionCreators as details } from '@/features/calls/detail/actions'
import { selectCallLoad } from '@/features/calls/detail/selectors'
import {
  selectEndedCall,
  selectIsCallWith,
  selectIsStillToDo,
  selectIsWaitingForCall,
} from '@/features/calls/detection/selectors'
import type { CallToLog, EndedCall } from '@/features/calls/types'
import { differenceInSeconds } from '@/localisation/dates'
import { secondsToDurationObject } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import type { AppStateText } from '@/platform/appState'
import { showAlert } from '@/platform/dialogs'
import type { CustomerReference } from '@/records/types/common'

/** From this many seconds on a call is worth a question that doesn't go away by itself. */
const LONG_CALL = 900

const TOAST = { timeoutDuration: 10_000, hideAfterTimeout: true, isClearable: true }

/** A phone may give the screen back to the app just before it reports the call. */
const TIME_TO_DIAL = 10_000

const detail = details.fetchCallDetail

/** Always a screen of its own: an open one may hold what was typed about another call. */
const openLog = (params: CallToLog) => navigationService.open({ routeName: ROUTES.MODALS_CALL_LOG, params })

/** The one place that decides what follows a phone call, so that it is never offered for logging twice. */
export function* phoneCallEndedFlow(): Flow {
  const call = yield* select(selectEndedCall)
  // At once: the next call may begin before the user is back in the app.
  yield* put(actionCreators.resetCall())
  if (!call || !(yield* userHasAccessToFeature(PERMISSION_MODULES.CALENDAR))) return

  const { callId, ...ended } = call
  if (yield* giveTimesToOpenLog(ended)) return
  const { customer, startedAt, endedAt } = ended
  const isPlanned = callId !== undefined && (yield* isStillToDo(callId, customer))
  const planned = isPlanned ? { callId, startedAt, endedAt } : undefined
  const inView = navigationService.getParamsInView(ROUTES.MENU_CALLS_DETAIL)?.calendarEvent.id
  if (planned && inView === callId) return openLog(planned)

  if ((yield* select(selectAppState)) !== 'active')
    yield* takeWhen(connection.handleAppStateChange, appCameToForeground)
  // Whoever has to sign in again goes on with it afterwards, and nobody else does.
  if (yield* select(selectHasSessionEnded)) yield* take(sessionResumed)
  yield* offerToLog(ended, planned)
}

const appCameToForeground = ({ payload }: Payload<AppStateText>) => payload === 'active'

/** Whoever marks a planned call as done while still talking is logging this very phone call. */
function* giveTimesToOpenLog({ customer, startedAt, endedAt }: EndedCall): Flow<boolean> {
  for (const { name, key, params } of openScreens().modals) {
    const log = params as CallToLog | undefined
    if (name !== ROUTES.MODALS_CALL_LOG || !log?.callId || log.startedAt) continue
    if (!(yield* select(selectIsCallWith, log.callId, customer))) continue
    navigationService.setParams(key, { startedAt, endedAt })
    return true
  }
  return false
}

/** Coming back from a phone call renews what is on show. */
function* isStillToDo(callId: string, customer: CustomerReference): Flow<boolean> {
  while ((yield* select(selectCallLoad, callId)).isLoading) yield* take([detail.success, detail.failure])
  // While talking the user may have deleted it, or given it to another customer.
  const isTheirs = yield* select(selectIsCallWith, callId, customer)
  return isTheirs && (yield* select(selectIsStillToDo, callId))
}

function* offerToLog(ended: EndedCall, planned?: CallToLog): Flow {
  const length = differenceInSeconds(ended.endedAt, ended.startedAt)
  if (length === 0) return yield* put(toasts.showToast({ ...TOAST, title: translate('calls.left_unanswered') }))

  const { hours, minutes, seconds } = secondsToDurationObject(length)
  const units = {
    hours: translate('calls.hours', { count: hours }),
    minutes: translate('calls.minutes', { count: minutes }),
    seconds: translate('calls.seconds', { count: seconds }),
  }
  const log = { text: translate('calls.log'), onPress: () => openLog(planned ?? ended) }
  if (length < LONG_CALL) {
    const title = translate(minutes > 0 ? 'calls.ended_after_minutes' : 'calls.ended_after_seconds', units)
    return yield* put(toasts.showToast({ ...TOAST, title, customAction: log.onPress, customActionText: log.text }))
  }
  showAlert({
    title: translate('calls.log_confirmation_alert_title'),
    message: translate(`calls.log_confirmation_alert_meta_${hours > 0 ? 'hours' : 'minutes'}`, units),
    buttons: [{ text: translate('alert.cancel'), style: 'cancel' }, log],
    cancelable: false,
  })
}

/** Who comes back from the dialer without having called must not be offered the next call, which may be with anybody. */
export function* forgetUncalledCustomer(change: Payload<AppStateText>): Flow {
  if (!appCameToForeground(change) || !(yield* select(selectIsWaitingForCall))) return
  const { isGivenUp } = yield* race({
    isGivenUp: delay(TIME_TO_DIAL),
    news: take([actionCreators.startCall, actionCreators.setCurrentCustomer]),
  })
  if (isGivenUp) yield* put(actionCreators.setCurrentCustomer(null))
}

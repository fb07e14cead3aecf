import { actionCreators as connectionActions } from '@/core/connection/actions'
import { selectIsConnected } from '@/core/connection/selectors'
import { call, delay, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { showInstallLatestVersionScreen, showLoginScreen } from '@/core/navigation/gates'
import { loadAccount, waitForDayEvents } from '@/core/root/accountData'
import { initializeAndShowTabScreen } from '@/core/root/home'
import { endSplashScreen, resetSplashScreen, resetState, sessionEnded } from '@/core/session/actions'
import { endSession, restoreSession } from '@/core/session/session'
import { isVersionSupportedFlow } from '@/core/version/flow'
import { setDefaultLocale } from '@/localisation/locale'
import { reportError } from '@/platform/crashReports'
import { hideSplash } from '@/platform/splash'

/** Between two tries to reach a service that doesn't answer, in milliseconds. */
const PAUSE = 10_000

/** From the start of the process to the first real screen. Whatever happens, the splash ends. */
export function* bootstrapApplication(): Flow {
  const isHome = yield* openFirstScreen()
  hideSplash()
  yield* put(endSplashScreen({ shouldAnimate: isHome }))
}

function* openFirstScreen(): Flow<boolean> {
  try {
    const texts = setDefaultLocale()
    yield* waitForConnection()
    const isSupported = yield* isVersionSupportedFlow()
    yield* call(() => texts)
    if (!isSupported) {
      showInstallLatestVersionScreen()
      return false
    }
    if (yield* restoreLastSession()) {
      const { isHome } = yield* race({ isHome: openHome(), ended: take(sessionEnded) })
      if (isHome) return true
      // The service has refused the session while the account was loading. There is no work yet to go on with.
      yield* put(resetState())
      yield* call(endSession)
    }
    showLoginScreen()
    return false
  } catch (error) {
    reportError(error)
    showLoginScreen()
    return false
  }
}

/** Without an answer the app counts as offline, which shows, and asks again: after a while, and when the user does. */
function* restoreLastSession(): Flow<boolean> {
  for (;;) {
    try {
      const isRestored = yield* call(restoreSession)
      if (!(yield* select(selectIsConnected))) {
        yield* put(resetSplashScreen())
        yield* put(connectionActions.handleConnectionChange(true))
      }
      return isRestored
    } catch {
      yield* put(connectionActions.handleConnectionChange(false))
      yield* race({ connection: waitForConnection(), pause: delay(PAUSE) })
    }
  }
}

function* waitForConnection(): Flow {
  if (yield* select(selectIsConnected)) return
  yield* takeWhen(connectionActions.handleConnectionChange, ({ payload }) => payload === true)
  // The shell has ended the splash to say that there is no connection.
  yield* put(resetSplashScreen())
}

function* openHome(): Flow<true> {
  yield* loadAccount()
  yield* waitForDayEvents()
  yield* initializeAndShowTabScreen()
  return true
}

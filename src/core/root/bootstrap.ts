import { actionCreators as connectionActions } from '@/core/connection/actions'
import { selectIsConnected } from '@/core/connection/selectors'
import { call, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { showInstallLatestVersionScreen, showLoginScreen } from '@/core/navigation/gates'
import { loadAccount, waitForDayEvents } from '@/core/root/accountData'
import { initializeAndShowTabScreen } from '@/core/root/home'
import { endSplashScreen, logout, resetSplashScreen } from '@/core/session/actions'
import { restoreSession } from '@/core/session/session'
import { isVersionSupportedFlow } from '@/core/version/flow'
import { setDefaultLocale } from '@/localisation/locale'
import { reportError } from '@/platform/crashReports'
import { hideSplash } from '@/platform/splash'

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
    if (!(yield* call(restoreSession))) {
      showLoginScreen()
      return false
    }
    // The service may refuse the session while the account is loading. The logout then opens the login screen.
    const { isHome = false } = yield* race({ isHome: openHome(), ended: take(logout) })
    return isHome
  } catch (error) {
    reportError(error)
    showLoginScreen()
    return false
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

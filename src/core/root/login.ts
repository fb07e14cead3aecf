import { all, call, cancelled, type Flow, put, race, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { showInstallLatestVersionScreen } from '@/core/navigation/gates'
import { loadAccount } from '@/core/root/accountData'
import { initializeAndShowTabScreen } from '@/core/root/home'
import { forgetAccountData, loginFailure, loginRequest, loginSuccess, logout } from '@/core/session/actions'
import { endSession, isOfFormerUser, login, startSession, type Tokens } from '@/core/session/session'
import { isVersionSupportedFlow } from '@/core/version/flow'
import { reportError, setCrashReportUser } from '@/platform/crashReports'

export function* watchAuthFlow(): Flow {
  yield* onEvery(loginRequest, handleLogin, { outlivesSession: true })
}

function* handleLogin(): Flow {
  try {
    setCrashReportUser(null)
    const tokens = yield* call(login)
    yield* call(openAccount, tokens)
  } catch (error) {
    yield* put(loginFailure('generic_error'))
    reportError(error)
  } finally {
    // The phone may take the screen down while the sign-in page is in front.
    if (yield* cancelled()) yield* put(loginFailure('generic_error'))
  }
}

function* openAccount(tokens: Tokens): Flow {
  let isOpen = false
  try {
    // Before the session starts: from then on this user counts as the former one, however the login ends.
    if (!isOfFormerUser(tokens)) yield* put(forgetAccountData())
    yield* call(startSession, tokens)
    const { ended } = yield* race({ opened: loadAndOpen(), ended: take(logout) })
    if (ended) throw new Error('The service has refused the new session')
    isOpen = true
  } finally {
    // Otherwise the next start would be signed in after a login that has failed or was cut short.
    if (!isOpen) yield* call(() => endSession().catch(reportError))
  }
}

function* loadAndOpen(): Flow {
  const [isSupported] = yield* all([isStillSupported(), loadAccount()])
  yield* put(loginSuccess())
  if (isSupported) yield* initializeAndShowTabScreen()
  else showInstallLatestVersionScreen()
}

/** Start-up shows the login screen when it can't tell, so it is asked again. An answer that can't be had locks nobody out. */
function* isStillSupported(): Flow<boolean> {
  try {
    return yield* isVersionSupportedFlow()
  } catch {
    return true
  }
}

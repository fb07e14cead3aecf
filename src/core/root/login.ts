import { all, call, cancelled, type Flow, put, race, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { showInstallLatestVersionScreen } from '@/core/navigation/gates'
import { loadAccount } from '@/core/root/accountData'
import { initializeAndShowTabScreen } from '@/core/root/home'
import { loginFailure, loginRequest, loginSuccess, logout, resetState, sessionEnded } from '@/core/session/actions'
import { endSession, login, resumeSession, startSession, type Tokens } from '@/core/session/session'
import { isVersionSupportedFlow } from '@/core/version/flow'
import { reportError } from '@/platform/crashReports'

export function* watchAuthFlow(): Flow {
  yield* onEvery(loginRequest, handleLogin, { outlivesUser: true })
}

function* handleLogin(): Flow {
  try {
    const tokens = yield* call(login)
    if (yield* call(resumeSession, tokens)) yield* put(loginSuccess())
    else yield* call(openAccount, tokens)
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
    // Somebody else's work may lie below the sign-in.
    yield* put(resetState())
    yield* call(startSession, tokens)
    const { ended } = yield* race({ opened: loadAndOpen(), ended: take([logout, sessionEnded]) })
    if (ended) throw new Error('The service has refused the new session')
    isOpen = true
  } finally {
    // Otherwise the next start would be signed in after a login that has failed or was cut short.
    if (!isOpen) {
      yield* put(resetState())
      yield* call(() => endSession().catch(reportError))
    }
  }
}

function* loadAndOpen(): Flow {
  const [isSupported] = yield* all([isVersionSupportedFlow(), loadAccount()])
  yield* put(loginSuccess())
  if (isSupported) yield* initializeAndShowTabScreen()
  else showInstallLatestVersionScreen()
}

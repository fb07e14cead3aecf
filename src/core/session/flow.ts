import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { showLoginScreen } from '@/core/navigation/gates'
import { logout, resetState } from '@/core/session/actions'
import { endSession } from '@/core/session/session'
import { reportError } from '@/platform/crashReports'

export function* watchLogout(): Flow {
  yield* onEvery(logout, logoutFlow, { outlivesSession: true })
}

function* logoutFlow(): Flow {
  try {
    yield* call(endSession)
  } catch (error) {
    reportError(error)
  }
  showLoginScreen()
  yield* put(resetState())
}

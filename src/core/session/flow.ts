import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { showLoginScreen } from '@/core/navigation/gates'
import { logout, resetState } from '@/core/session/actions'
import { endSession } from '@/core/session/session'
import { reportError } from '@/platform/crashReports'
import { closeAllDialogs } from '@/platform/dialogQueue'

export function* watchLogout(): Flow {
  yield* onEvery(logout, logoutFlow, { outlivesSession: true })
}

function* logoutFlow(): Flow {
  try {
    yield* call(endSession)
  } catch (error) {
    reportError(error)
  }
  // They may name somebody's customers, or ask what nobody can answer any more.
  closeAllDialogs()
  showLoginScreen()
  yield* put(resetState())
}

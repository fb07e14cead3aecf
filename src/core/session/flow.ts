import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { forgetWrites } from '@/core/kit/writes'
import { logout, resetState, sessionEnded, sessionResumed } from '@/core/session/actions'
import { endSession } from '@/core/session/session'
import { reportError, setCrashReportUser } from '@/platform/crashReports'
import { bringDialogsBack, closeAllDialogs, setDialogsAside } from '@/platform/dialogQueue'
import { tellOtherPages } from '@/platform/otherPages'

export function* watchLogout(): Flow {
  yield* onEvery(logout, logoutFlow, { outlivesUser: true })
  yield* onEvery(resetState, () => call(forgetUser), { outlivesUser: true })
  yield* onEvery(sessionEnded, () => call(setDialogsAside))
  yield* onEvery(sessionResumed, () => call(bringDialogsBack))
}

function* logoutFlow(): Flow {
  yield* put(resetState())
  try {
    yield* call(endSession)
  } catch (error) {
    reportError(error)
  }
  tellOtherPages()
}

function forgetUser() {
  // They may name somebody's customers, or ask what nobody can answer any more.
  closeAllDialogs()
  forgetWrites()
  setCrashReportUser(null)
}

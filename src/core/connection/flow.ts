import { actionCreators } from '@/core/connection/actions'
import { fetchFeatureFlags } from '@/core/flags/flow'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { readIdentity } from '@/core/session/tokens'
import { actionCreators as usersActions } from '@/core/users/actions'
import type { AppStateText } from '@/platform/appState'

export function* watchAppStateChanges(): Flow {
  yield* onEvery(actionCreators.handleAppStateChange, handleAppStateChange)
}

/** Whoever comes back to the app finds his or her permissions and features as they are now. */
function* handleAppStateChange({ payload }: Payload<AppStateText>): Flow {
  if (payload !== 'active') return
  try {
    // Nobody is signed in: there is nothing to refresh.
    yield* call(readIdentity)
    yield* all([put(usersActions.fetchCurrentUser.request()), fetchFeatureFlags()])
  } catch {
    // The next return to the front tries again.
  }
}

import { actionCreators } from '@/core/connection/actions'
import { fetchFeatureFlags } from '@/core/flags/flow'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { renewShown } from '@/core/kit/writes'
import { readIdentity } from '@/core/session/tokens'
import { actionCreators as usersActions } from '@/core/users/actions'
import type { AppStateText } from '@/platform/appState'

/** Whoever answers a system's dialog or picks a photo has hardly been away: what is on show isn't older for it. */
const A_MOMENT = 5000

export function* watchAppStateChanges(): Flow {
  yield* onEvery(actionCreators.handleAppStateChange, handleAppStateChange)
}

let leftAt = Infinity

/** Whoever comes back to the app finds his or her permissions, features and records as they are now. */
function* handleAppStateChange({ payload }: Payload<AppStateText>): Flow {
  if (payload === 'background') leftAt = Date.now()
  if (payload !== 'active') return
  const wasAway = Date.now() - leftAt > A_MOMENT
  leftAt = Infinity
  try {
    // Nobody is signed in: there is nothing to refresh.
    yield* call(readIdentity)
    if (wasAway) renewShown()
    yield* all([put(usersActions.fetchCurrentUser.request()), fetchFeatureFlags()])
  } catch {
    // The next return to the front tries again.
  }
}

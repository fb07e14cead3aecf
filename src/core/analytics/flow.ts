/*
 * Turns analytics actions into calls to the platform's analytics and ties reports to the signed-in
 * user. `watchSegment` connects each action to its flow. An event takes its identity from the
 * session's token at the time it is handled, not from the earlier `initialize`.
 */
import { initialize, track, type Tracked } from '@/core/analytics/actions'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { readIdentity } from '@/core/session/tokens'
import { selectCurrentUserId } from '@/core/users/selectors'
import { analytics } from '@/platform/analytics'
import { setCrashReportUser } from '@/platform/crashReports'

export function* watchSegment(): Flow {
  yield* onEvery(initialize, initializeSegmentFlow)
  yield* onEvery(track, trackEventFlow)
}

function* initializeSegmentFlow({ payload }: Payload<Record<string, unknown>>): Flow {
  yield* call(analytics.identify, payload)
}

function* trackEventFlow({ payload: { event, source, meta } }: Payload<Tracked>): Flow {
  // An event that belongs to nobody is dropped.
  const identity = yield* call(() => readIdentity().catch(() => null))
  // A failed read was turned into null above, so an unreadable token also ends here quietly and
  // does not break the flow.
  if (!identity) return
  // A second id, read from the store, that travels among the properties beside the token's
  // `userId`.
  const user_uuid = yield* select(selectCurrentUserId)
  analytics.track({
    userId: identity.userId,
    event,
    properties: { source, account_id: identity.accountId, user_uuid, meta },
  })
}

/** Later crash reports name the user who is signed in now. Throws without a readable token. */
export function* setCrashReportContext(): Flow {
  // Nothing catches here, so a failed read reaches the caller. A token that is readable but lacks
  // a user id gives an empty one.
  const { userId = '', accountId } = yield* call(readIdentity)
  setCrashReportUser({ id: userId, accountId })
}

import { all, type Flow, put } from '@/core/kit/flow'
import { onLoad } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import { type Failed, isFailed } from '@/core/kit/result'
import { userHasAccessToFeature } from '@/core/users/flow'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { actionCreators } from '@/features/calls/detail/actions'
import { actionCreators as callRecords } from '@/features/calls/records/actions'
import { handleFetchCall } from '@/features/calls/records/flow'
import { actionCreators as outcomes } from '@/records/callOutcomes/actions'
import { handleFetchCalendarEventInfo } from '@/records/events/flow'
import { fetchTimeOnSubject } from '@/records/timeRecords/flow'
import type { Identified } from '@/records/types/common'

export function* watchCallDetail(): Flow {
  yield* onLoad(actionCreators.fetchCallDetail, handleFetchCallDetail)
}

/** The call's people are asked for by the screen that shows them, so that it can tell when they can't be had. */
function* handleFetchCallDetail({ id }: Identified): Flow<readonly string[] | Failed> {
  const eventIds = yield* readCall(id)
  if (isFailed(eventIds)) return eventIds
  // The call can be shown from here on. The second success follows when its time is there too.
  yield* put(actionCreators.fetchCallDetail.success(eventIds, { id }))

  const time = yield* fetchTimeOnSubject({ type: 'event', id })
  // The service may keep time from those who track none, and they miss nothing.
  return isFailed(time) && (yield* userHasAccessToFeature(PERMISSION_MODULES.TIME_TRACKING)) ? time : eventIds
}

/** Stores the event and its call record. Gives the ids of the events that came. */
export function* readCall(id: string): Flow<readonly string[] | Failed> {
  const [event, record] = yield* all([
    handleFetchCalendarEventInfo({ id }),
    handleFetchCall({ event_id: id, include: 'callOutcome' }),
  ])
  if (isFailed(event) || isFailed(record))
    return { error: [event, record].map((result) => (isFailed(result) ? result.error : undefined)) }

  if (record.callOutcomes.length > 0) yield* put(outcomes.storeCallOutcomes(record.callOutcomes))
  yield* put(callRecords.linkCallToEvent({ callId: record.call.id, eventId: id }))
  return toIds(event.calendarEvent)
}

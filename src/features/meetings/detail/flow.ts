import { api } from '@/core/api/api'
import { all, call, type Flow, put, select } from '@/core/kit/flow'
import { onLoad, onRequest, perform } from '@/core/kit/onRequest'
import type { Outcome } from '@/core/kit/requests'
import type { Failed } from '@/core/kit/result'
import { actionCreators, type OfEvent } from '@/features/meetings/detail/actions'
import { selectLinksCustomer, selectMarksAsDone } from '@/features/meetings/detail/selectors'
import { handleFetchCalendarEventInfo } from '@/records/events/flow'
import type { Meeting } from '@/records/types/calendar'

export function* watchMeetingDetail(): Flow {
  yield* onLoad(actionCreators.fetchMeetingDetail, handleFetchMeetingDetail)
  yield* onRequest(actionCreators.completeMeetingDetail, handleCompleteMeeting)
}

/** What one of the two calls brought is stored, also when the other fails. */
function* handleFetchMeetingDetail({ id }: { id: string }): Flow<readonly string[] | Failed> {
  const [meeting, event] = yield* all([handleFetchMeeting({ event_id: id }), handleFetchCalendarEventInfo({ id })])
  if ('error' in event) return event
  if (meeting && 'error' in meeting) return meeting
  if (meeting) yield* put(actionCreators.linkMeetingToEvent({ meetingId: meeting.value.id, eventId: id }))
  return [...event.calendarEvent.keys()]
}

/** Nothing is asked in an account that shows nothing of it. */
function* handleFetchMeeting(fields: OfEvent): Flow<Outcome<Meeting> | undefined> {
  const isWanted = (yield* select(selectMarksAsDone)) || (yield* select(selectLinksCustomer))
  return isWanted ? yield* perform(actionCreators.fetchMeetingInfo, fields, readMeeting(fields)) : undefined
}

function* readMeeting(fields: OfEvent): Flow<Meeting> {
  return (yield* call(api.meetings.info, fields)).data
}

function* handleCompleteMeeting(fields: OfEvent): Flow {
  yield* call(api.meetings.complete, fields)
}

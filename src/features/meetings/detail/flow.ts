/*
 * Loads a meeting's event and its record, and marks the meeting as done. Event and record are
 * separate requests with ids of their own, tied together by `linkMeetingToEvent`.
 */
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { ask, onLoad, onRequest } from '@/core/kit/onRequest'
import type { Failed } from '@/core/kit/result'
import { actionCreators, type OfEvent } from '@/features/meetings/detail/actions'
import { handleFetchCalendarEventInfo } from '@/records/events/flow'
import type { Meeting } from '@/records/types/calendar'

export function* watchMeetingDetail(): Flow {
  yield* onLoad(actionCreators.fetchMeetingDetail, handleFetchMeetingDetail)
  yield* onLoad(actionCreators.fetchMeetingInfo, handleFetchMeeting)
  yield* onRequest(actionCreators.completeMeetingDetail, handleCompleteMeeting)
}

/**
 * The outcome is just the ids, and an error is passed on as a value.
 */
function* handleFetchMeetingDetail({ id }: { id: string }): Flow<readonly string[] | Failed> {
  const event = yield* handleFetchCalendarEventInfo({ id })
  return 'error' in event ? event : [...event.calendarEvent.keys()]
}

/**
 * Asked by the event's id, but the answer has an id of its own. Without the link,
 * `selectMeetingFactory` couldn't find the record from the event.
 */
function* handleFetchMeeting(fields: OfEvent): Flow<Meeting> {
  const { data: meeting } = yield* call(api.meetings.info, fields)
  yield* put(actionCreators.linkMeetingToEvent({ meetingId: meeting.id, eventId: fields.event_id }))
  return meeting
}

function* handleCompleteMeeting(fields: OfEvent): Flow {
  // Has to succeed first, or the record would be fetched again with its old state.
  yield* call(api.meetings.complete, fields)
  // Waited for, so that "Continue" doesn't lead back to a meeting that is still to be done.
  yield* ask(actionCreators.fetchMeetingInfo, fields)
}

/*
 * Folds the detail's request actions into one immutable state record. Fetching the detail moves
 * the general request status, while marking as done has a flag of its own, so the two can run side
 * by side. The meeting's own record is kept apart from the calendar event: going from an event to
 * it takes two steps, first `byEventId`, then `byId`.
 */
import { Map as ImmutableMap } from 'immutable'
import { noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { failed, idle, loaded, loading, type Loading } from '@/core/kit/requestState'
import { actionCreators as actions } from '@/features/meetings/detail/actions'
import type { Meeting } from '@/records/types/calendar'

/**
 * `error` is shared: a completion clears it when it starts and writes it when it fails.
 */
interface MeetingDetailState extends Loading {
  /** A meeting is being marked as done. */
  isLogging: boolean
  /**
   * Keyed by the meeting's own id, which isn't the event's.
   */
  byId: RecordsById<Meeting>
  /** The id of each event's meeting. */
  byEventId: ImmutableMap<string, string>
}

export const meetingDetailReducer = createReducer(
  slice<MeetingDetailState>({ ...idle, isLogging: false, byId: noRecords(), byEventId: ImmutableMap() }),
  on(actions.fetchMeetingDetail.request, (state) => patch(state, loading)),
  on(actions.fetchMeetingDetail.success, (state) => patch(state, loaded)),
  on(actions.fetchMeetingDetail.failure, (state, error) => patch(state, failed(error))),
  on(actions.completeMeetingDetail.request, (state) => patch(state, { isLogging: true, error: null })),
  on(actions.completeMeetingDetail.success, (state) => patch(state, { isLogging: false, error: null })),
  on(actions.completeMeetingDetail.failure, (state, error) => patch(state, { isLogging: false, error })),
  on(actions.fetchMeetingInfo.success, (state, meeting) =>
    patch(state, { byId: replaceRecord(state.get('byId'), meeting) }),
  ),
  on(actions.linkMeetingToEvent, (state, { meetingId, eventId }) =>
    patch(state, { byEventId: state.get('byEventId').set(eventId, meetingId) }),
  ),
)

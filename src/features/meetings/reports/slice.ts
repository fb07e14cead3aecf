/*
 * Keeps the reports of all events in one map, next to the state of the list's load and that of the
 * add. The two states are apart, so adding a report doesn't make the list look as if it were
 * loading. A failure of either leaves the reports as they are.
 */
import { mergeRecords, noRecords, type RecordsById } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { failed, idle, loaded, loading, type Loading } from '@/core/kit/requestState'
import { actionCreators as actions, type StoredMeetingReport } from '@/features/meetings/reports/actions'

interface MeetingReportsState extends Loading {
  byId: RecordsById<StoredMeetingReport>
  isAdding: boolean
  addMeetingReportError: unknown
}

export const meetingReportsReducer = createReducer(
  slice<MeetingReportsState>({ ...idle, byId: noRecords(), isAdding: false, addMeetingReportError: null }),
  on(actions.fetchMeetingReports.request, (state) => patch(state, loading)),
  // A reply holds all reports of its event: one that it lacks has been deleted.
  on(actions.fetchMeetingReports.success, (state, reports, { meta }) => {
    // With A and B of event 1 and C of event 2 in the map, a reply for event 1 that holds only A
    // leaves C here; the merge then gives C and A, and B is gone.
    const others = state.get('byId').filter(({ event }) => event?.id !== meta?.id)
    return patch(state, { ...loaded, byId: mergeRecords(others, reports) })
  }),
  on(actions.fetchMeetingReports.failure, (state, error) => patch(state, failed(error))),
  on(actions.addMeetingReport.request, (state) => patch(state, { isAdding: true, addMeetingReportError: null })),
  on(actions.addMeetingReport.success, (state) => patch(state, { isAdding: false })),
  on(actions.addMeetingReport.failure, (state, error) =>
    patch(state, { isAdding: false, addMeetingReportError: error }),
  ),
)

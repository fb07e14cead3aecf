/*
 * Answers the requests to list an event's reports and to add one. After an add, the list is asked
 * for again by the same request, so the new report reaches the store the usual way. With the
 * listing flag off, the add stands alone.
 */
import { api } from '@/core/api/api'
import { camelCase, normalize } from '@/core/api/plugins'
import { call, type Flow, select } from '@/core/kit/flow'
import { ask, onLoad, onRequest } from '@/core/kit/onRequest'
import type { Collection } from '@/core/kit/records'
import { actionCreators, type NewMeetingReport, type StoredMeetingReport } from '@/features/meetings/reports/actions'
import { selectListsReports } from '@/features/meetings/reports/selectors'

export function* watchMeetingReports(): Flow {
  yield* onLoad(actionCreators.fetchMeetingReports, handleFetchMeetingReports)
  yield* onRequest(actionCreators.addMeetingReport, handleAddMeetingReport)
}

function* handleFetchMeetingReports({ id }: { id: string }): Flow<Collection<StoredMeetingReport>> {
  const { meetingReports } = yield* call(
    api.meetingReports.list,
    { filter: { event_id: id } },
    { plugins: { response: [normalize, camelCase] } },
  )
  // A reply without the key counts as an empty list, and the reducer then drops the reports held
  // for this event.
  return meetingReports ?? []
}

function* handleAddMeetingReport(report: NewMeetingReport): Flow {
  yield* call(api.meetingReports.add, report)
  // Waited for, so that the form closes onto a meeting that has the report.
  if (yield* select(selectListsReports)) yield* ask(actionCreators.fetchMeetingReports, { id: report.event_id })
}

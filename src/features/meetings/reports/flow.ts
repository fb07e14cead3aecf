import { api } from '@/core/api/api'
import { camelCase, normalize } from '@/core/api/plugins'
import { call, type Flow } from '@/core/kit/flow'
import { onLoad, onRequest } from '@/core/kit/onRequest'
import type { Collection } from '@/core/kit/records'
import { actionCreators, type NewMeetingReport, type StoredMeetingReport } from '@/features/meetings/reports/actions'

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
  return meetingReports ?? []
}

function* handleAddMeetingReport(report: NewMeetingReport): Flow {
  yield* call(api.meetingReports.add, report)
}

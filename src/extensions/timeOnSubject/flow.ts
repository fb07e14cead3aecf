import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import type { TimeActions } from '@/extensions/timeOnSubject/actions'
import { sendChanges } from '@/records/kit/writeRecord'
import { actionCreators as timeRecords, type TimeSubject } from '@/records/timeRecords/actions'
import { fetchTimeOnSubject } from '@/records/timeRecords/flow'

/** Answers the three requests of an area whose records are subjects of this type. */
export function* watchTimeOnSubject(actions: TimeActions, type: TimeSubject['type']): Flow {
  // Waited for, so that the form doesn't close onto the time as it was.
  const readAgain = (id: string) => fetchTimeOnSubject({ type, id })
  yield* onRequest(actions.addTimeTracking, function* ({ subjectId, timeTracking }) {
    yield* call(api.timeTracking.add, timeTracking)
    yield* readAgain(subjectId)
  })
  yield* onRequest(actions.editTimeTracking, function* ({ subjectId, timeTracking, before }, made) {
    const { update } = api.timeTracking
    yield* sendChanges({ update }, timeTracking, made, before)
    yield* readAgain(subjectId)
  })
  yield* onRequest(actions.deleteTimeTracking, function* ({ id }) {
    yield* call(api.timeTracking.delete, { id })
    yield* put(timeRecords.deleteTimeTracking.success(id))
  })
}

import type { Action } from 'redux'
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import type { TimeActions } from '@/extensions/timeOnSubject/actions'
import { sendChanges } from '@/records/kit/writeRecord'
import { actionCreators as timeRecords } from '@/records/timeRecords/actions'

/** Answers an area's three requests. After each, `reload` asks for the call or the task again, with its time. */
export function* watchTimeOnSubject(actions: TimeActions, reload: (subject: { id: string }) => Action): Flow {
  yield* onRequest(actions.addTimeTracking, function* ({ subjectId, timeTracking }) {
    yield* call(api.timeTracking.add, timeTracking)
    yield* put(reload({ id: subjectId }))
  })
  yield* onRequest(actions.editTimeTracking, function* ({ subjectId, timeTracking, before }, made) {
    const { update } = api.timeTracking
    yield* sendChanges({ update }, timeTracking, made, before)
    yield* put(reload({ id: subjectId }))
  })
  yield* onRequest(actions.deleteTimeTracking, function* ({ subjectId, id }) {
    yield* call(api.timeTracking.delete, { id })
    yield* put(timeRecords.deleteTimeTracking.success(id))
    yield* put(reload({ id: subjectId }))
  })
}

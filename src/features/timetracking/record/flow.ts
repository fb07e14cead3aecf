import { api } from '@/core/api/api'
import type { EveryField, TimeRecordInput } from '@/core/api/fields'
import { call, type Flow } from '@/core/kit/flow'
import { ask, onLoad, onRequest } from '@/core/kit/onRequest'
import { dateToISO } from '@/localisation/dates'
import { sendChanges } from '@/records/kit/writeRecord'
import { actionCreators as actions, type TimeRecordChanges } from '@/records/timeRecords/actions'
import { fetchTimeTrackingWithSubject } from './actions'

type Body = EveryField<Omit<TimeRecordInput, 'ended_at'>>

const bodyOf = ({ startedAt, duration, invoiceable, subtractBreaks }: TimeRecordChanges) => ({
  started_at: dateToISO(startedAt),
  duration,
  invoiceable,
  subtract_breaks: subtractBreaks,
})

const editedBodyOf = (changes: TimeRecordChanges): Body => ({
  ...bodyOf(changes),
  work_type_id: changes.workTypeId ?? null,
  description: changes.description || null,
  subject: changes.subject,
})

export function* watchTimeRecord(): Flow {
  // What is empty is left out of a new record, and is null in a changed one.
  yield* onRequest(actions.addTimeTracking, function* ({ timeTracking }) {
    const { workTypeId, description, subject } = timeTracking
    yield* call(api.timeTracking.add, {
      ...bodyOf(timeTracking),
      work_type_id: workTypeId,
      description: description || undefined,
      subject: subject ? { id: subject.id, type: subject.type } : undefined,
    } satisfies Body)
    // Waited for, so that the form closes onto a day that has the record.
    yield* ask(actions.fetchTimeSheets, timeTracking.startedAt)
  })

  yield* onRequest(actions.editTimeTracking, function* ({ id, timeTracking, before }, made) {
    const { update } = api.timeTracking
    yield* sendChanges({ update }, { id, ...editedBodyOf(timeTracking) }, made, editedBodyOf(before))
    // Waited for, so that the form doesn't close onto the values that it has just changed.
    yield* ask(actions.fetchTimeTracking, { id })
  })

  yield* onRequest(actions.deleteTimeTracking, function* ({ id }) {
    yield* call(api.timeTracking.delete, { id })
    return id
  })

  yield* onLoad(fetchTimeTrackingWithSubject, function* ({ id }) {
    const outcome = yield* ask(actions.fetchTimeTracking, { id, include: 'subject,relates_to', includes: 'relates_to' })
    return 'error' in outcome ? outcome : outcome.value
  })
}

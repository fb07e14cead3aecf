import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { ask, onLoad } from '@/core/kit/onRequest'
import { type Collection, toList } from '@/core/kit/records'
import type { Request, Result } from '@/core/kit/result'
import { saveIncludedData } from '@/records/included/actions'
import {
  actionCreators,
  type TimeRecordQuery,
  type TimeRecordsQuery,
  type TimeSubject,
} from '@/records/timeRecords/actions'
import type { TimeRecord } from '@/records/types/time'

const options = { version: '2020-05-01', plugins: { response: [normalize] } } as const

export function* watchTimeTrackingFetches(): Flow {
  yield* onLoad(actionCreators.fetchTimeTrackings, listRecords)
  yield* onLoad(actionCreators.fetchTimeTracking, readRecord)
}

/**
 * Stores the records of a list, in place of those that it covers, with the customers and events that they are for. It
 * goes through the watcher, so that an older reply to the same question never overwrites a newer one.
 */
export function* handleFetchTimeTrackingsFlow({
  payload,
}: Request<TimeRecordsQuery>): Flow<Result<{ timeTrackings: readonly TimeRecord[] }>> {
  const query = { ...payload, includes: 'relates_to', include: 'relates_to,subject' } as const
  const outcome = yield* ask(actionCreators.fetchTimeTrackings, query)
  return 'error' in outcome ? outcome : { timeTrackings: toList(outcome.value) }
}

/** Everybody's time on a task or a call. */
export const fetchTimeOnSubject = (subject: TimeSubject) =>
  handleFetchTimeTrackingsFlow({ payload: { filter: { subject } } })

function* listRecords(query: TimeRecordsQuery): Flow<Collection<TimeRecord>> {
  const { timeTracking, contacts, companies, events } = yield* call(api.timeTracking.list, query, options)
  if (contacts || companies || events) yield* put(saveIncludedData({ contacts, companies, events }))
  return timeTracking ?? []
}

function* readRecord(query: TimeRecordQuery): Flow<Collection<TimeRecord>> {
  const { timeTracking, ...included } = yield* call(api.timeTracking.info, query, options)
  if (Object.keys(included).length > 0) yield* put(saveIncludedData(included))
  return timeTracking ?? []
}

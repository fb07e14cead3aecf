/*
 * Fetches one call record or a list of them, and puts what it got into the store. Failures are
 * returned as `{ error }` and not thrown, so a caller has to look at the result.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import type { Result } from '@/core/kit/result'
import { actionCreators } from '@/features/calls/records/actions'
import type { CallOutcome, PhoneCall } from '@/records/types/calendar'

type CallsQuery = Parameters<typeof api.calls.list>[0]

export function* handleFetchCall(
  fields: Parameters<typeof api.calls.info>[0],
): Flow<Result<{ call: PhoneCall; callOutcomes: readonly CallOutcome[] }>> {
  try {
    const { data, included } = yield* call(api.calls.info, fields)
    yield* put(actionCreators.fetchCallSuccess(data))
    // An answer without included outcomes gives an empty list, so callers needn't check for it.
    return { call: data, callOutcomes: included?.callOutcome ?? [] }
  } catch (error) {
    return { error }
  }
}

export function* handleFetchCallList(fields: CallsQuery = {}): Flow<Result<{ calls: ReadonlyMap<string, PhoneCall> }>> {
  try {
    // The `normalize` plugin gives the records as a map by id; when the answer holds no calls, an
    // empty map takes its place.
    const { calls = new Map<string, PhoneCall>() } = yield* call(api.calls.list, fields, {
      plugins: { response: [normalize] },
    })
    yield* put(actionCreators.fetchCallsSuccess(calls))
    return { calls }
  } catch (error) {
    return { error }
  }
}

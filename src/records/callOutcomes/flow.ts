/*
 * Answers each request for the call outcomes with one call to the service, and puts either the
 * list or the error in the store.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { actionCreators } from '@/records/callOutcomes/actions'

export function* watchCallOutcomes(): Flow {
  yield* onEvery(actionCreators.fetchCallOutcomesList.request, handleFetchCallOutcomesList)
}

function* handleFetchCallOutcomesList(): Flow {
  try {
    // A reply without outcomes counts as a success with an empty list.
    const { callOutcomes = [] } = yield* call(api.callOutcomes.list, {}, { plugins: { response: [normalize] } })
    yield* put(actionCreators.fetchCallOutcomesList.success(callOutcomes))
  } catch (error) {
    yield* put(actionCreators.fetchCallOutcomesList.failure(error))
  }
}

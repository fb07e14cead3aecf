/*
 * Fetches the deal phases on request and passes the result or the error on to the store.
 */
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import { actionCreators } from '@/features/deals/phases/actions'

export function* watchDealPhasesFlow(): Flow {
  yield* onLatest(actionCreators.fetchDealPhases.request, handleFetchDealPhasesFlow)
}

function* handleFetchDealPhasesFlow(): Flow {
  try {
    const { data } = yield* call(api.dealPhases.list, {})
    yield* put(actionCreators.fetchDealPhases.success(data))
  } catch (error) {
    // Without this action `isFetching` would stay true after an error, and the error wouldn't be
    // shown.
    yield* put(actionCreators.fetchDealPhases.failure(error))
  }
}

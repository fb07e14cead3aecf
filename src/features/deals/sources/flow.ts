/*
 * Fetches the deal sources on request, as one page of `PAGE_SIZE`, and passes the result or the
 * error on to the store.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import { actionCreators } from '@/features/deals/sources/actions'

export function* watchDealSourcesFlow(): Flow {
  yield* onLatest(actionCreators.fetchDealSources.request, handleFetchDealSourcesFlow)
}

function* handleFetchDealSourcesFlow(): Flow {
  try {
    // A response without sources counts as an empty list and still ends in `success`, so that the
    // list has come.
    const { dealSources = [] } = yield* call(
      api.dealSources.list,
      { page: { size: PAGE_SIZE } },
      { plugins: { response: [normalize] } },
    )
    yield* put(actionCreators.fetchDealSources.success(dealSources))
  } catch (error) {
    yield* put(actionCreators.fetchDealSources.failure(error))
  }
}

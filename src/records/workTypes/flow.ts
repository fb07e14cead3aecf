import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import { actionCreators } from '@/records/workTypes/actions'

export function* watchWorkTypes(): Flow {
  yield* onEvery(actionCreators.fetchWorkTypes.request, fetchWorkTypesFlow)
}

/** An account has a handful of work types: the first page holds them all. */
function* fetchWorkTypesFlow(): Flow {
  try {
    const { data } = yield* call(api.workTypes.list, { page: { size: PAGE_SIZE, number: 1 } })
    yield* put(actionCreators.fetchWorkTypes.success(data))
  } catch (error) {
    yield* put(actionCreators.fetchWorkTypes.failure(error))
  }
}

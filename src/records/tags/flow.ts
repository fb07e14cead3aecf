/*
 * Answers a request for tags by loading one page and putting the texts of its tags, or the error,
 * in an action. The request goes along with either outcome, which so still tells what was asked.
 */
import { api } from '@/core/api/api'
import type { Payload } from '@/core/kit/actions'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import type { ListRequest } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import { actionCreators } from '@/records/tags/actions'

export function* watchTags(): Flow {
  yield* onEvery(actionCreators.fetchTags.request, fetchTagsFlow)
}

function* fetchTagsFlow({ payload }: Payload<ListRequest | void>): Flow {
  const request = payload ?? {}
  try {
    // The size comes last, so a request can choose the page but not its length.
    const { data } = yield* call(api.tags.list, { ...request, page: { ...request.page, size: PAGE_SIZE } })
    const tags = data.map(({ tag }) => tag)
    yield* put(actionCreators.fetchTags.success(tags, request))
  } catch (error) {
    yield* put(actionCreators.fetchTags.failure(error, request))
  }
}

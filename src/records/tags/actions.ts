import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator, type ListRequest } from '@/core/kit/pagedList'

const [request, success, failure] = createRequestActionStrings({ domain: 'tags', action: 'tags-list' })

export const actionCreators = {
  fetchTagsRequest: creator<ListRequest | void>(request),
  /** The texts of the tags. */
  fetchTagsSuccess: answerCreator<readonly string[]>(success),
  fetchTagsFailure: answerCreator<unknown>(failure),
}

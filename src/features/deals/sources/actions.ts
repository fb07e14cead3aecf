import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { DealSource } from '@/records/types/deals'

const [request, success, failure] = createRequestActionStrings({ domain: 'dealSources', action: 'dealSources-list' })

export const actionCreators = {
  fetchDealSourcesRequest: creator(request),
  fetchDealSourcesSuccess: creator<Collection<DealSource>>(success),
  fetchDealSourcesFailure: creator<unknown>(failure),
}

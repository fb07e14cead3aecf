import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { DealPhase } from '@/records/types/deals'

const [request, success, failure] = createRequestActionStrings({ domain: 'dealPhases', action: 'dealPhases-list' })

export const actionCreators = {
  fetchDealPhasesRequest: creator(request),
  fetchDealPhasesSuccess: creator<readonly DealPhase[]>(success),
  fetchDealPhasesFailure: creator<unknown>(failure),
}

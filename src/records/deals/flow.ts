import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow } from '@/core/kit/flow'
import { onLoad, perform } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toList } from '@/core/kit/records'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type DealsQuery } from '@/records/deals/actions'
import type { Deal } from '@/records/types/deals'

export function* watchDealLists(): Flow {
  yield* onLoad(actionCreators.fetchDeals, listDeals)
}

/** Stores a page of deals, and gives them back in the order of the list. */
export function* handleFetchDealsFlow({
  payload,
}: Request<DealsQuery | void>): Flow<Result<{ deals: ReadonlyMap<string, Deal> }>> {
  const outcome = yield* perform(actionCreators.fetchDeals, payload, listDeals(payload))
  return 'error' in outcome ? outcome : { deals: new Map(toList(outcome.value).map((deal) => [deal.id, deal])) }
}

function* listDeals(query: DealsQuery | void): Flow<ReadonlyMap<string, Deal>> {
  const fields = { ...query, page: { ...query?.page, size: PAGE_SIZE } }
  const reply = yield* call(api.deals.list, fields, { plugins: { response: [normalize] } })
  return reply.deals ?? new Map<string, Deal>()
}

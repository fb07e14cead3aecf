import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type DealsQuery } from '@/records/deals/actions'
import type { Deal } from '@/records/types/deals'

/** Stores a page of deals, and gives them back in the order of the list. */
export function* handleFetchDealsFlow({
  payload,
}: Request<DealsQuery | void>): Flow<Result<{ deals: ReadonlyMap<string, Deal> }>> {
  try {
    const fields = { ...payload, page: { ...payload?.page, size: PAGE_SIZE } }
    const reply = yield* call(api.deals.list, fields, { plugins: { response: [normalize] } })
    const deals = reply.deals ?? new Map<string, Deal>()
    yield* put(actionCreators.fetchDeals.success(deals))
    return { deals }
  } catch (error) {
    yield* put(actionCreators.fetchDeals.failure(error))
    return { error }
  }
}

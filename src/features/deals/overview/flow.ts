/*
 * Answers the page requests of both deal tabs with the same call to the service; the user's own
 * deals just get one filter more. Contacts and companies that come along are put in the store,
 * while the deals are returned to `onPageRequest`.
 */
import { api } from '@/core/api/api'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Collection } from '@/core/kit/records'
import { selectCurrentUserId } from '@/core/users/selectors'
import { type DealsOverviewQuery, fetchAllDeals, fetchMyDeals } from '@/records/deals/actions'
import { saveIncludedData } from '@/records/included/actions'
import type { Deal } from '@/records/types/deals'

export function* watchDealsOverviewFlow(): Flow {
  yield* onPageRequest(fetchAllDeals, listDeals)
  yield* onPageRequest(fetchMyDeals, function* (query) {
    const userId = yield* select(selectCurrentUserId)
    // Without the filter everybody's deals would pass for the user's own.
    if (!userId) throw new Error('The current user is not known')
    return yield* listDeals(query, { responsible_user_id: userId })
  })
}

function* listDeals(
  { filter, page }: DealsOverviewQuery,
  whose?: { responsible_user_id: string },
): Flow<Collection<Deal>> {
  // For user 'u1' and the term 'roof' the filter has `term` 'roof' and `responsible_user_id` 'u1'.
  // For all deals `whose` is undefined, and spreading that adds nothing.
  const { deals, contacts, companies } = yield* call(
    api.deals.list,
    { filter: { ...filter, ...whose }, page: { ...page, size: PAGE_SIZE }, include: 'lead.customer' },
    { version: '2019-01-24', plugins: { response: [normalize] } },
  )
  // Has to come before the return, so that the customers are in the store by the time the rows
  // look for their names.
  if (contacts || companies) yield* put(saveIncludedData({ contacts, companies }))
  return deals ?? []
}

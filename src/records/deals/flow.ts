import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { ask, onLoad, onRequest, perform } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toList } from '@/core/kit/records'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { actionCreators, type DealsQuery } from '@/records/deals/actions'
import { mergeQuotations } from '@/records/deals/quotations'
import { mapDealValues, mapUpdatedDealValues } from '@/records/deals/values'
import { fetchCustomFieldDetails } from '@/records/kit/customFields'
import { sendChanges } from '@/records/kit/writeRecord'
import type { Identified } from '@/records/types/common'
import type { Deal } from '@/records/types/deals'

export function* watchDealLists(): Flow {
  yield* onLoad(actionCreators.fetchDeals, listDeals)
}

export function* watchDealFlow(): Flow {
  yield* onLoad(actionCreators.fetchDeal, loadDeal)
  yield* onRequest(actionCreators.addDeal, function* ({ deal }) {
    const { data } = yield* call(api.deals.create, mapDealValues(deal))
    return { id: data.id }
  })
  yield* onRequest(actionCreators.updateDeal, function* ({ id, deal, before }, made) {
    yield* sendChanges(api.deals, { id, ...mapUpdatedDealValues(deal) }, made, mapUpdatedDealValues(before))
    // Waited for, so that the form doesn't close onto the amount that it has just changed.
    yield* ask(actionCreators.fetchDeal, { id })
  })
  yield* onRequest(actionCreators.deleteDeal, function* ({ id }) {
    yield* call(api.deals.delete, { id })
    return id
  })
}

/** The customer comes along. What else the deal points to is asked for, and comes in its own time. */
function* loadDeal({ id }: Identified): Flow<Deal> {
  const { data: deal, included } = yield* call(api.deals.info, { id, include: 'customer,quotations' })
  // An edit of a deal that came without its fields would clear them.
  if (deal.id !== id || typeof deal.title !== 'string') throw new ApiError('deals.info')
  if (included?.contact?.length) yield* put(contacts.fetchContacts.success(included.contact))
  if (included?.company?.length) yield* put(companies.fetchCompanies.success(included.company))
  if (deal.custom_fields)
    yield* put(fetchCustomFieldDetails({ fields: deal.custom_fields, entityId: id, context: 'sale' }))
  if (deal.responsible_user) yield* put(users.fetchUser.request({ id: deal.responsible_user.id }))
  return mergeQuotations(deal, included?.quotation)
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

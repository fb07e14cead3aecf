/*
 * Keeps the received deals by id, with one loading flag, the last error and the current page. A
 * deal fetched by itself replaces its stored record, while listed deals are merged into theirs,
 * since a list may say less. Of the lists, only fetchDeals can also remove deals. A successful
 * update or addition only ends the loading and leaves the records as they are.
 */
import { PAGE_SIZE } from '@/core/kit/pages'
import {
  type Collection,
  mergeRecordsDeeply,
  noRecords,
  type RecordsById,
  replaceRecord,
  toIds,
  toList,
} from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators as actions, type DealsQuery, fetchAllDeals, fetchMyDeals } from '@/records/deals/actions'
import { mergeQuotations } from '@/records/deals/quotations'
import type { Deal } from '@/records/types/deals'

export interface DealsState {
  /** Every deal ever received. */
  byId: RecordsById<Deal>
  /** Of fetches and saves alike. */
  isFetching: boolean
  /**
   * Set by a failure and cleared when the next request starts; a success leaves it alone.
   */
  errors: unknown
  /**
   * Taken from the query when a list is requested, not when it arrives; 1 if the query names no
   * page.
   */
  currentPage: number
}

const initialState = slice<DealsState>({ byId: noRecords(), isFetching: false, errors: null, currentPage: 1 })

/** Lists only refer to quotations. One that comes late must not take their names from a detail that is open. */
const mergeListed = (byId: RecordsById<Deal>, deals: Collection<Deal>) =>
  mergeRecordsDeeply(
    byId,
    toList(deals).map((deal) => mergeQuotations(deal, byId.get(deal.id)?.quotations)),
  )

/** A customer's tab shows all stored deals of that customer. One that their whole list lacks is gone, or another's. */
function withoutGone(byId: RecordsById<Deal>, listed: readonly string[], query: DealsQuery | void) {
  // Without a query or a filter both are undefined, and nothing is removed.
  const { customer, term } = query?.filter ?? {}
  // A page that is exactly full doesn't count as whole, since more deals may follow it.
  const isWholeList = !term && (query?.page?.number ?? 1) === 1 && listed.length < PAGE_SIZE
  if (!customer || !isWholeList) return byId
  // The type is compared too, because a contact and a company can have the same id.
  const isTheirs = ({ lead }: Deal) => lead?.customer?.id === customer.id && lead.customer.type === customer.type
  // If deals a and b of this customer are stored and the list holds only a, b is removed. Deals of
  // other customers stay.
  return byId.filterNot((deal) => isTheirs(deal) && !listed.includes(deal.id))
}

/**
 * The overview lists have only a success case here, so loading them leaves the flag, the error and
 * the page untouched.
 */
export const dealsReducer = createReducer(
  initialState,
  on(
    [actions.fetchDeal.request, actions.updateDeal.request, actions.deleteDeal.request, actions.addDeal.request],
    (state) => patch(state, { isFetching: true, errors: null }),
  ),
  on(actions.fetchDeals.request, (state, query) =>
    patch(state, { isFetching: true, errors: null, currentPage: query?.page?.number ?? 1 }),
  ),
  on(
    [
      actions.fetchDeal.failure,
      actions.fetchDeals.failure,
      actions.updateDeal.failure,
      actions.deleteDeal.failure,
      actions.addDeal.failure,
    ],
    (state, errors) => patch(state, { isFetching: false, errors }),
  ),
  on(actions.fetchDeal.success, (state, deal) =>
    patch(state, { isFetching: false, byId: replaceRecord(state.get('byId'), deal) }),
  ),
  on(actions.fetchDeals.success, (state, deals, { meta }) =>
    patch(state, { isFetching: false, byId: withoutGone(mergeListed(state.get('byId'), deals), toIds(deals), meta) }),
  ),
  on([fetchAllDeals.success, fetchMyDeals.success], (state, deals) =>
    patch(state, { byId: mergeListed(state.get('byId'), deals) }),
  ),
  on([actions.updateDeal.success, actions.addDeal.success], (state) => patch(state, { isFetching: false })),
  on(actions.deleteDeal.success, (state, id) =>
    patch(state, { isFetching: false, byId: state.get('byId').delete(id) }),
  ),
)

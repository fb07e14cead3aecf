/*
 * Keeps a paged list of deal ids for each tab, with reducers that are built alike. Each one
 * listens to its own three actions, so a fetch for one tab leaves the list of the other alone.
 */
import { combineReducers } from 'redux'
import { askPage, emptyList, failPage, type PagedList, receivePage } from '@/core/kit/pagedList'
import { toIds } from '@/core/kit/records'
import { createReducer, on } from '@/core/kit/reducer'
import { type DealsOverviewQuery, fetchAllDeals, fetchMyDeals } from '@/records/deals/actions'

/** A page brings whole deals for the store of records. Here only their ids are kept. */
const createTabReducer = ({ request, success, failure }: typeof fetchAllDeals) =>
  createReducer<PagedList<readonly string[], DealsOverviewQuery>>(
    emptyList,
    on(request, (list, _asked, action) => askPage(list, action.payload, action)),
    on(success, (list, deals, { meta }) => receivePage(list, meta, toIds(deals))),
    on(failure, (list, error, { meta }) => failPage(list, meta, error)),
  )

/**
 * The keys have to be the names in `Tab`, because the selectors read `state.dealOverview[tab]`.
 */
export const dealOverviewReducer = combineReducers({
  myDeals: createTabReducer(fetchMyDeals),
  allDeals: createTabReducer(fetchAllDeals),
})

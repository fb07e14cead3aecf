/*
 * Joins the reducers of work orders into one and then fits the feed to the draft that is open. The
 * second step needs both `feed` and `drafts`, which `combineReducers` keeps apart, so it runs on
 * their finished results.
 */
import type { Action } from 'redux'
import { combineReducers } from 'redux'
import { createPagedListReducer } from '@/core/kit/pagedList'
import { draftsReducer } from '@/features/workorders/draft/slice'
import { withCards, workOrdersFeedReducer } from '@/features/workorders/editor/slice'
import { prepareFinalizeReducer, workOrdersPdfReducer } from '@/features/workorders/lifecycle/slice'
import { actionCreators as overview } from '@/features/workorders/overview/actions'
import { workOrdersDomainReducer } from '@/records/workOrders/slice'

const slices = combineReducers({
  domain: workOrdersDomainReducer,
  overview: combineReducers({
    upcoming: createPagedListReducer(overview.fetchUpcomingWorkOrdersOverview),
    past: createPagedListReducer(overview.fetchPastWorkOrdersOverview),
  }),
  pdf: workOrdersPdfReducer,
  drafts: draftsReducer,
  feed: workOrdersFeedReducer,
  perpareFinalizeView: prepareFinalizeReducer,
})

export function workOrdersReducer(state: ReturnType<typeof slices> | undefined, action: Action) {
  const next = slices(state, action)
  const feed = withCards(next.feed, next.drafts[next.feed.workOrderId ?? '']?.shown)
  // Keeps the same object when the cards did not change, so that an action without effect does not
  // make subscribers and memoized selectors work again.
  return feed === next.feed ? next : { ...next, feed }
}

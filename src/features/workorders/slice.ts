import type { Action } from 'redux'
import { combineReducers } from 'redux'
import { draftsReducer } from '@/features/workorders/draft/slice'
import { withCards, workOrdersFeedReducer } from '@/features/workorders/editor/slice'
import { prepareFinalizeReducer, workOrdersPdfReducer } from '@/features/workorders/lifecycle/slice'
import { workOrdersOverviewReducer } from '@/features/workorders/overview/slice'
import { workOrdersDomainReducer } from '@/records/workOrders/slice'

const slices = combineReducers({
  domain: workOrdersDomainReducer,
  overview: workOrdersOverviewReducer,
  pdf: workOrdersPdfReducer,
  drafts: draftsReducer,
  feed: workOrdersFeedReducer,
  perpareFinalizeView: prepareFinalizeReducer,
})

export function workOrdersReducer(state: ReturnType<typeof slices> | undefined, action: Action) {
  const next = slices(state, action)
  const feed = withCards(next.feed, next.drafts[next.feed.workOrderId ?? '']?.shown)
  return feed === next.feed ? next : { ...next, feed }
}

import { combineReducers } from 'redux'
import { workOrdersFeedReducer } from '@/features/workorders/draft/slice'
import { prepareFinalizeReducer, workOrdersPdfReducer } from '@/features/workorders/lifecycle/slice'
import { workOrdersOverviewReducer } from '@/features/workorders/overview/slice'
import { workOrdersDomainReducer } from '@/records/workOrders/slice'

export const workOrdersReducer = combineReducers({
  domain: workOrdersDomainReducer,
  overview: workOrdersOverviewReducer,
  pdf: workOrdersPdfReducer,
  feed: workOrdersFeedReducer,
  perpareFinalizeView: prepareFinalizeReducer,
})

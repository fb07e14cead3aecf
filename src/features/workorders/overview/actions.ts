/*
 * Defines one paged request for each side of today; both share a domain and differ by action name,
 * and the filter by states may be left out.
 */
import { listActions, type ListRequest } from '@/core/kit/pagedList'
import type { WorkOrderState } from '@/records/types/workOrders'

export type WorkOrdersRequest = ListRequest<{ readonly state?: readonly WorkOrderState[] }>

const domain = 'work-orders'

export const actionCreators = {
  fetchUpcomingWorkOrdersOverview: listActions<WorkOrdersRequest>({
    domain,
    action: 'work-orders-overview-upcoming-list',
  }),
  fetchPastWorkOrdersOverview: listActions<WorkOrdersRequest>({ domain, action: 'work-orders-overview-past-list' }),
}

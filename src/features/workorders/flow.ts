import { type Flow, put } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { customFieldsFlowWatcher, loadDefinitions } from '@/features/workorders/customFields/flow'
import { watchDraftChanges } from '@/features/workorders/draft/flow'
import { workOrderFeedFlowWatcher } from '@/features/workorders/header/flow'
import { workOrderWorkHoursFlowWatcher } from '@/features/workorders/hours/flow'
import { workOrderImagesFlowWatcher } from '@/features/workorders/images/flow'
import { watchFinalizing } from '@/features/workorders/lifecycle/finalizing'
import { watchOpening } from '@/features/workorders/lifecycle/opening'
import { watchSending } from '@/features/workorders/lifecycle/sending'
import { workOrderProductsFlowWatcher } from '@/features/workorders/products/flow'
import { actionCreators as customers } from '@/records/customers/actions'

/** Everything that happens to one work order, from choosing its customer to sending it. */
export function* workOrderFlowWatcher(): Flow {
  yield* watchOpening()
  yield* watchDraftChanges()
  yield* workOrderFeedFlowWatcher()
  yield* workOrderWorkHoursFlowWatcher()
  yield* workOrderProductsFlowWatcher()
  yield* workOrderImagesFlowWatcher()
  yield* customFieldsFlowWatcher()
  yield* watchFinalizing()
  yield* watchSending()
}

/** What the work-order screens need when they come into view. The overview asks for its own lists. */
export function* watchWorkOrders(): Flow {
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER, () => put(customers.fetchCustomers.request({})))
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_FEED, loadDefinitions)
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_OVERVIEW, loadDefinitions)
}

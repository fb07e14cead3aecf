import { type Flow, race, take } from '@/core/kit/flow'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

/** The user leaves the work-order screens, or turns to another draft. */
export const waysOut = [
  draft.clearStore,
  workOrders.createWorkOrderRequest,
  workOrders.showDraftWorkOrderRequest,
  workOrders.finalizeWorkOrderFromOverviewRequest,
]

/** For loading: it stops when the user leaves, and its late replies are dropped. */
export function* untilLeft(work: Flow): Flow {
  yield* race({ work, left: take(waysOut) })
}

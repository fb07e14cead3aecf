import { type Flow, fork, race, take } from '@/core/kit/flow'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

/** The user leaves the work-order screens, or turns to another draft. */
export const waysOut = [
  draft.clearStore,
  workOrders.createWorkOrderRequest,
  workOrders.showDraftWorkOrderRequest,
  workOrders.finalizeWorkOrderFromOverviewRequest,
]

const leaving = () => take(waysOut)

/** For loading: it stops when the user leaves, and its late replies are dropped. */
export function* untilLeft(work: Flow): Flow {
  yield* race({ work, left: leaving() })
}

/** For saving: it goes on when the user leaves, and can ask whether anybody is still looking. */
export function* alsoWhenLeft(work: (hasLeft: () => boolean) => Flow): Flow {
  const stay = yield* fork(leaving)
  try {
    yield* work(() => !stay.isRunning())
  } finally {
    stay.cancel()
  }
}

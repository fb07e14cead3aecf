import { api } from '@/core/api/api'
import { call, type Flow } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import { onAppear } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { actionCreators } from '@/features/deals/detail/actions'
import type { Identified } from '@/records/types/common'

export function* watchDeals(): Flow {
  yield* onAppear(ROUTES.MENU_DEALS_DETAIL, withPermission(PERMISSION_MODULES.DEALS))
}

export function* watchDealDetailFlow(): Flow {
  yield* onRequest(actionCreators.moveDeal, (move) => changeDeal(move, () => api.deals.move(move)))
  yield* onRequest(actionCreators.winDeal, (deal) => changeDeal(deal, () => api.deals.win(deal)))
  yield* onRequest(actionCreators.loseDeal, (deal) => changeDeal(deal, () => api.deals.lose(deal)))
}

/** One for each deal. Sent side by side, a slip of the finger could arrive after the press that puts it right. */
const lanes = new Map<string, Lane>()

function* changeDeal({ id }: Identified, change: () => Promise<unknown>): Flow {
  const lane = lanes.get(id) ?? new Lane()
  lanes.set(id, lane)
  // As a task of its own, so that a logout ends this run too.
  yield* call(() => lane.run(() => call(change)))
}

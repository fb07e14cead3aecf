/*
 * Ties the two call screens, the end of a phone call and changes of the app state to the flows
 * that answer them.
 */
import { actionCreators as callDetection } from '@/core/callDetection/actions'
import { actionCreators as connection } from '@/core/connection/actions'
import type { Flow } from '@/core/kit/flow'
import { onAppear, onEvery, onLatest, onShow } from '@/core/kit/listen'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { withPermission } from '@/core/users/withPermission'
import { forgetUncalledCustomer, phoneCallEndedFlow } from '@/features/calls/detection/flow'
import { fetchCallsOverviewFlow } from '@/features/calls/overview/flow'

export function* watchCalls(): Flow {
  yield* onShow(ROUTES.MENU_CALLS_OVERVIEW, fetchCallsOverviewFlow)
  yield* onAppear(ROUTES.MENU_CALLS_DETAIL, withPermission(PERMISSION_MODULES.CALENDAR))
  // Each ended call needs a run of its own: one may still be waiting for the user when the next
  // call ends.
  yield* onEvery(callDetection.endCall, phoneCallEndedFlow)
  yield* onLatest(connection.handleAppStateChange, forgetUncalledCustomer)
}

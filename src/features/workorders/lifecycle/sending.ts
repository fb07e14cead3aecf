/*
 * Sends a work order by mail and tells the user how it went. First requests and retries from a
 * toast run through the same handler, which looks up the state before the mail and again after a
 * failure that is no refusal. Whether the user still watches this very request decides the rest:
 * they are taken to another screen, or only get a toast that names the work order. A doubt about
 * the outcome travels in the retry's payload.
 */
import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { creator } from '@/core/kit/actions'
import { all, call, delay, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest, perform } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { actionCreators as editor, editorType } from '@/features/workorders/draft/actions'
import { BRIEFLY, nameOf, offerRetry } from '@/features/workorders/draft/toasts'
import { NoAnswer } from '@/features/workorders/lifecycle/errors'
import { describeFailure } from '@/features/workorders/lifecycle/finalizing'
import { leaveWorkOrder } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { selectIsWatched } from '@/features/workorders/lifecycle/selectors'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import { selectBaseRoute } from '@/records/workOrders/selectors'
import { WORK_ORDER_STATES } from '@/records/workOrders/states'
import type { Send } from '@/records/workOrders/types'

/** However fast the service is, the user gets to read that the work order is on its way. */
const SHORTEST_SENDING = 1000

const { sendWorkOrder } = actionCreators
const sendAgain = creator<Send>(editorType('SEND_WORK_ORDER_AGAIN'))

/** Mails the document of a work order to its customer. */
export function* watchSending(): Flow {
  yield* onRequest(sendWorkOrder, handleSendWorkOrder)
  yield* onEvery(sendAgain, ({ payload }) => perform(sendWorkOrder, payload, handleSendWorkOrder(payload)))
}

function* handleSendWorkOrder(request: Send): Flow {
  try {
    // A failure ends the wait at once, while success waits for the slower of the two: an answer
    // after 300 ms counts at 1000, one after 1500 ms at 1500.
    yield* all([sendOnce(request), delay(SHORTEST_SENDING)])
  } catch (error) {
    // Who is still watching gets no toast, as the error thrown on below shows on their screen.
    if (!(yield* select(selectIsWatched, request))) {
      const isInDoubt = error instanceof NoAnswer
      const key = isInDoubt ? 'work_orders.named_perhaps_sent' : 'work_orders.named_not_sent'
      const title = yield* describeFailure(key, request.id, error)
      // `isInDoubt` comes last to replace the former value: once a retry is plainly refused, the
      // next one starts without doubt.
      yield* put(toasts.showToast({ title, ...offerRetry(sendAgain({ ...request, isInDoubt })) }))
    }
    throw error
  }
  // The look-up in `sendOnce` may have read the state from before the mail.
  yield* put(actionCreators.fetchWorkOrder.request({ id: request.id }))
  const isWatched = yield* select(selectIsWatched, request)
  // Without its name it would pass for the one that is on show by now.
  const title = isWatched
    ? translate('work_orders.sent')
    : `${yield* nameOf(request.id)} – ${translate('work_orders.sent')}`
  yield* put(toasts.showToast({ title, isClearable: false, ...BRIEFLY }))
  // Another draft may be open by now, and going on would close and clear that one.
  if (!isWatched) return
  const hasDashboard = yield* select(hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.DASHBOARD))
  leaveWorkOrder(hasDashboard ? { routeName: ROUTES.TABS_DASHBOARD } : yield* select(selectBaseRoute))
  yield* put(editor.clearStore())
}

/** The customer gets one mail, also when an answer was lost, or a colleague has sent it meanwhile. */
function* sendOnce({ isInDoubt, ...request }: Send): Flow {
  // `isInDoubt` is split off above, so it never reaches the service.
  if (yield* isSent(request.id, isInDoubt)) return
  try {
    yield* call(api.workOrders.send, request)
  } catch (error) {
    // After a refusal nothing was sent. Otherwise the state decides: if it is sent, the error is
    // dropped. A look-up that fails here throws `NoAnswer` instead.
    if (isRefusal(error) || !(yield* isSent(request.id, true))) throw error
  }
}

/**
 * A failed look-up throws its own error as long as no mail can have gone out, and `NoAnswer` once
 * one may have.
 */
function* isSent(id: string, isInDoubt = false): Flow<boolean> {
  const result = yield* handleFetchWorkOrder({ id })
  if ('error' in result) throw isInDoubt ? new NoAnswer() : result.error
  return result.workOrder.state === WORK_ORDER_STATES.SENT
}

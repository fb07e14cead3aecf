import { call, type Flow, put, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { attempt } from '@/core/kit/onRequest'
import { asOneWrite } from '@/core/kit/writes'
import { screenIsOutdated } from '@/core/navigation/events'
import { resetState } from '@/core/session/actions'
import { actionCreators } from '@/features/workorders/draft/actions'
import { changeAgain, deliver, forgetTurns, renewDraft, takeBack } from '@/features/workorders/draft/changes'
import { endDraft } from '@/features/workorders/draft/toasts'
import { waysOut } from '@/features/workorders/draft/leaving'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

export function* watchDraftChanges(): Flow {
  yield* onEvery(actionCreators.sendAgain, ({ payload: id }) => attempt(asOneWrite({ id }, deliver(id))))
  // Its toast may have been closed: what didn't arrive must not pass for saved when a draft is opened or left.
  yield* onEvery(actionCreators.initializeValues, function* ({ payload: { workOrderId: id } }) {
    if (!id) return
    yield* put(actionCreators.sendAgain(id))
    yield* take(waysOut)
    yield* put(actionCreators.sendAgain(id))
  })
  yield* onEvery(actionCreators.changeAgain, ({ payload }) => attempt(asOneWrite(payload, changeAgain(payload))))
  // Also below a form, or below the screen on which the customer signs.
  yield* onEvery(screenIsOutdated, renewDraft)
  yield* onEvery(actionCreators.takeBack, ({ payload: { error } }) => takeBack(error))
  yield* onEvery(workOrders.deleteDraftWorkOrder.success, ({ payload: id }) => endDraft(id, 'gone'))
  yield* onEvery(resetState, () => call(forgetTurns), { outlivesUser: true })
}

import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import type { ById } from '@/core/api/fields'
import { errorLines } from '@/core/errors'
import { all, call, delay, type Flow, put } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { update } from '@/features/workorders/draft/changes'
import { type Draft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { deliverAll, withdrawOffers } from '@/features/workorders/draft/failures'
import { BRIEFLY } from '@/features/workorders/draft/toasts'
import { toUpdateFields } from '@/features/workorders/draft/values'
import { alsoWhenLeft } from '@/features/workorders/lifecycle/leaving'
import { saveChangedQuantities } from '@/features/workorders/products/flow'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import { WORK_ORDER_STATES } from '@/records/workOrders/states'

/** However fast the service is, the user gets to read that the work order is on its way. */
const SHORTEST_SENDING = 1000

export function* watchFinishing(): Flow {
  yield* onRequest(actionCreators.finalizeWorkOrder, handleFinalizeWorkOrder)
  yield* onRequest(actionCreators.sendWorkOrder, handleSendWorkOrder)
}

/** The document must hold what the editor showed, so a change or picture that fails on the way fails this too. */
function* handleFinalizeWorkOrder(payload: { signature?: string } | void): Flow {
  const draft = yield* getOpenDraft()
  const { id } = draft
  yield* put(actionCreators.showFinalizedWorkOrder({ id }))
  yield* tellingFailure(function* () {
    yield* deliverAll(draft)
    yield* saveChangedQuantities(draft)
    yield* draft.changes.run(function* () {
      // A second press finds the work done.
      if (draft.isFinalized) return
      yield* takeBackLostUpdates(draft)
      yield* finalizeOnce(draft, payload?.signature)
      draft.isFinalized = true
      yield* withdrawOffers(draft)
      yield* put(track(EVENTS.WORK_ORDER.FINALISED))
      yield* put(actionCreators.fetchWorkOrder.request({ id }))
    })
  })
}

/** An update without an answer was taken back in the editor, but the service may have carried it out. */
function* takeBackLostUpdates(draft: Draft): Flow {
  const inDoubt = Object.entries(toUpdateFields(draft.saved)).filter(
    ([name, value]) => value !== undefined && draft.fieldsInDoubt.has(name),
  )
  if (inDoubt.length > 0) yield* update(draft, Object.fromEntries(inDoubt))
}

/** When the answer to an earlier try was lost, the service may have done its work, and would refuse a second time. */
function* finalizeOnce(draft: Draft, signature: string | undefined): Flow {
  const { id, unansweredFinalize } = draft
  if (unansweredFinalize && unansweredFinalize.signature === signature) {
    const result = yield* handleFetchWorkOrder({ id })
    if ('error' in result) throw result.error
    if (result.workOrder.state !== WORK_ORDER_STATES.DRAFT) return
  }
  try {
    yield* call(api.workOrders.finalize, { id, signature })
  } catch (error) {
    draft.unansweredFinalize = isRefusal(error) ? undefined : { signature }
    throw error
  }
}

const handleSendWorkOrder = (fields: ById & { mail_template_id?: string }): Flow =>
  tellingFailure(function* (hasLeft) {
    yield* all([call(api.workOrders.send, fields), delay(SHORTEST_SENDING)])
    yield* put(actionCreators.fetchWorkOrder.request({ id: fields.id }))
    yield* put(toasts.showToast({ title: translate('work_orders.sent'), isClearable: false, ...BRIEFLY }))
    if (hasLeft()) return
    navigationService.DEPRECATED_navigate({ routeName: ROUTES.TABS_DASHBOARD })
    yield* put(editor.clearStore())
  })

/** The document's screen shows a failure. Who has left it meanwhile gets a toast. */
const tellingFailure = (work: (hasLeft: () => boolean) => Flow): Flow =>
  alsoWhenLeft(function* (hasLeft) {
    try {
      yield* work(hasLeft)
    } catch (error) {
      const title = `${translate('work_orders.menu_title')}: ${errorLines(error).join(' ')}`
      if (hasLeft()) yield* put(toasts.showToast({ title, hideAfterTimeout: false }))
      throw error
    }
  })

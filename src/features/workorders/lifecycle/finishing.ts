import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { objection, serviceTitles } from '@/core/errors'
import { creator } from '@/core/kit/actions'
import { all, call, delay, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest, perform } from '@/core/kit/onRequest'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { actionCreators as editor, editorType } from '@/features/workorders/draft/actions'
import { readDraft, sendWhatDiffers } from '@/features/workorders/draft/changes'
import { type Draft, getDraft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { endDraft, nameOf, offer, withdrawOffer } from '@/features/workorders/draft/offers'
import { selectCurrentWorkOrderId, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import { BRIEFLY, handleShowToast, offerRetry } from '@/features/workorders/draft/toasts'
import { billsTheSame, mapWorkOrderValues } from '@/features/workorders/draft/values'
import { withWishes } from '@/features/workorders/draft/wishes'
import { describePictureFailures, sendPictures } from '@/features/workorders/images/flow'
import { PicturesFailed } from '@/features/workorders/images/PicturesFailed'
import { waysOut } from '@/features/workorders/lifecycle/leaving'
import { NoAnswer } from '@/features/workorders/lifecycle/NoAnswer'
import { selectIsWatched } from '@/features/workorders/lifecycle/selectors'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import { isFinalized, WORK_ORDER_STATES } from '@/records/workOrders/states'
import type { Finalize, Send } from '@/records/workOrders/types'

/** However fast the service is, the user gets to read that the work order is on its way. */
const SHORTEST_SENDING = 1000

const { finalizeWorkOrder, sendWorkOrder } = actionCreators
const finalizeAgain = creator<Finalize>(editorType('FINALIZE_AGAIN'))
const sendAgain = creator<Send>(editorType('SEND_WORK_ORDER_AGAIN'))

/** The requests that came from a toast. */
const secondTries = new WeakSet<Finalize>()

export function* watchFinishing(): Flow {
  yield* onRequest(finalizeWorkOrder, handleFinalizeWorkOrder)
  yield* onEvery(finalizeWorkOrder.failure, function* ({ payload: error, meta: request }) {
    if (request) yield* keepForRetry(request, error)
  })
  yield* onEvery(finalizeAgain, ({ payload }) => handleFinalizeAgain(payload))
  // A quantity is a change of what was signed, also before it is sent.
  yield* onEvery(products.updateProduct, function* () {
    yield* withdrawOffer(yield* getOpenDraft(), 'finalizing')
  })
  yield* onRequest(sendWorkOrder, handleSendWorkOrder)
  yield* onEvery(sendAgain, ({ payload }) => perform(sendWorkOrder, payload, handleSendWorkOrder(payload)))
}

function* handleFinalizeWorkOrder(request: Finalize): Flow {
  const { workOrderId, hasUnsentQuantities } = yield* select(selectWorkOrdersFeedState)
  if (workOrderId === request.id && hasUnsentQuantities) yield* put(products.saveProducts.request())
  yield* put(actionCreators.showFinalizedWorkOrder({ id: request.id }))
  yield* finalize(request)
}

/** The document must hold what the editor showed. It keeps the draft's turn, so that nobody edits it meanwhile. */
function* finalize(request: Finalize): Flow {
  const draft = getDraft(request.id)
  yield* withdrawOffer(draft, 'finalizing')
  yield* draft.turns.run(function* () {
    // A second press finds the work done.
    if (draft.end === 'finalized') return
    yield* deliverAndFinalize(draft, request)
    yield* endDraft(draft, 'finalized')
    yield* put(track(EVENTS.WORK_ORDER.FINALISED))
    yield* put(actionCreators.fetchWorkOrder.request({ id: draft.id }))
    if (yield* select(selectIsWatched, request)) return
    yield* handleShowToast(translate('work_orders.named_finalised', { name: yield* nameOf(draft.id) }))
  })
}

function* deliverAndFinalize(draft: Draft, { id, signature, despitePictures }: Finalize): Flow {
  yield* sendPictures(draft)
  // From here on a failure is told as that of finalizing.
  yield* withdrawOffer(draft, 'pictures')
  yield* withdrawOffer(draft, 'values')

  const { unansweredFinalize } = draft
  const workOrder = yield* readDraft(draft)
  // The service may have done its work without answering, and would refuse a second time.
  if (isFinalized(workOrder) && unansweredFinalize && unansweredFinalize.signature === signature) return
  const held = mapWorkOrderValues(workOrder)
  yield* sendWhatDiffers(draft, held)
  if (!billsTheSame(withWishes(held, draft.wishes.values()), draft.values))
    throw objection('work_orders.changed_elsewhere')

  const failure = describePictureFailures(draft)
  if (failure && !despitePictures) throw new PicturesFailed(failure)
  try {
    yield* call(api.workOrders.finalize, { id, signature })
  } catch (error) {
    if (!isRefusal(error)) draft.unansweredFinalize = { signature }
    throw error
  }
}

/** The document's screen shows a failure. Away from it a toast does, and holds the signature until the draft changes. */
function* keepForRetry(request: Finalize, error: unknown): Flow {
  if (yield* select(selectIsWatched, request)) {
    const { left } = yield* race({
      left: take(waysOut),
      again: takeWhen(finalizeWorkOrder.request, ({ payload }) => payload.id === request.id),
    })
    if (!left || !request.signature) return
  }
  // A toast has room for one answer, and there must be a way past a picture that fails every time.
  const despitePictures = error instanceof PicturesFailed && secondTries.has(request)
  yield* offer(
    getDraft(request.id),
    'finalizing',
    yield* describeFailure('work_orders.named_not_finalised', request.id, error),
    finalizeAgain({ ...request, ...(despitePictures && { despitePictures }) }),
    despitePictures ? translate('work_orders.finalise_anyway') : undefined,
  )
}

/** Takes the user away from nothing but the editor of this very draft. */
function* handleFinalizeAgain(request: Finalize): Flow {
  // The offer may have ended while its toast was sliding away.
  if (!getDraft(request.id).offers.has('finalizing')) return
  secondTries.add(request)
  if (request.id === (yield* select(selectCurrentWorkOrderId))) yield* put(finalizeWorkOrder.request(request))
  else yield* perform(finalizeWorkOrder, request, finalize(request))
}

function* handleSendWorkOrder(request: Send): Flow {
  try {
    yield* all([sendOnce(request), delay(SHORTEST_SENDING)])
  } catch (error) {
    if (!(yield* select(selectIsWatched, request))) {
      const isInDoubt = error instanceof NoAnswer
      const key = isInDoubt ? 'work_orders.named_perhaps_sent' : 'work_orders.named_not_sent'
      const title = yield* describeFailure(key, request.id, error)
      yield* put(toasts.showToast({ title, ...offerRetry(sendAgain({ ...request, isInDoubt })) }))
    }
    throw error
  }
  yield* put(actionCreators.fetchWorkOrder.request({ id: request.id }))
  const isWatched = yield* select(selectIsWatched, request)
  // Without its name it would pass for the one that is on show by now.
  const title = isWatched
    ? translate('work_orders.sent')
    : `${yield* nameOf(request.id)} – ${translate('work_orders.sent')}`
  yield* put(toasts.showToast({ title, isClearable: false, ...BRIEFLY }))
  if (!isWatched) return
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.TABS_DASHBOARD })
  yield* put(editor.clearStore())
}

/** The customer gets one mail, also when an answer was lost, or a colleague has sent it meanwhile. */
function* sendOnce({ isInDoubt, ...request }: Send): Flow {
  if (yield* isSent(request.id, isInDoubt)) return
  try {
    yield* call(api.workOrders.send, request)
  } catch (error) {
    if (isRefusal(error) || !(yield* isSent(request.id, true))) throw error
  }
}

function* isSent(id: string, isInDoubt = false): Flow<boolean> {
  const result = yield* handleFetchWorkOrder({ id })
  if ('error' in result) throw isInDoubt ? new NoAnswer() : result.error
  return result.workOrder.state === WORK_ORDER_STATES.SENT
}

function* describeFailure(
  key: `work_orders.named_${'not_finalised' | 'not_sent' | 'perhaps_sent'}`,
  id: string,
  error: unknown,
) {
  return [translate(key, { name: yield* nameOf(id) }), ...serviceTitles(error)].join(' ')
}

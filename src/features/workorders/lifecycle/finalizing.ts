import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { objection, serviceTitles } from '@/core/errors'
import { creator } from '@/core/kit/actions'
import { call, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { attempt, onOwnRequest, perform } from '@/core/kit/onRequest'
import { isFailed } from '@/core/kit/result'
import { openScreens } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { actionCreators as editor, editorType } from '@/features/workorders/draft/actions'
import { fetchDraft, send, takeNews, turnsOf } from '@/features/workorders/draft/changes'
import {
  selectContent,
  selectCurrentWorkOrderId,
  selectDraft,
  selectIsOutdated,
  selectSigned,
} from '@/features/workorders/draft/selectors'
import { endDraft, handleShowToast, isOffered, nameOf, offer, withdrawOffer } from '@/features/workorders/draft/toasts'
import type { PartName, Signed } from '@/features/workorders/draft/types'
import { differences, lacking, readValues, takeIn } from '@/features/workorders/draft/values'
import { describePictureFailures, sendPictures } from '@/features/workorders/images/flow'
import { waysOut } from '@/features/workorders/draft/leaving'
import { NoAnswer, PicturesFailed } from '@/features/workorders/lifecycle/errors'
import { selectIsWatched } from '@/features/workorders/lifecycle/selectors'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { isFinalized } from '@/records/workOrders/states'
import type { Finalize } from '@/records/workOrders/types'

const { finalizeWorkOrder } = actionCreators
const finalizeAgain = creator<Finalize>(editorType('FINALIZE_AGAIN'))

/** The requests that came from a toast. */
const secondTries = new WeakSet<Finalize>()

export function* watchFinalizing(): Flow {
  // Its document opens at once and shows how it stands, and its pictures may take long: only its single calls count as
  // writes.
  yield* onOwnRequest(finalizeWorkOrder, function* (request) {
    const outcome = yield* perform(finalizeWorkOrder, request, handleFinalizeWorkOrder(request))
    if (isFailed(outcome)) return outcome
  })
  yield* onEvery(finalizeWorkOrder.failure, function* ({ payload: error, meta: request }) {
    if (request) yield* keepForRetry(request, error)
  })
  yield* onEvery(finalizeAgain, ({ payload }) => handleFinalizeAgain(payload))
  yield* onEvery([editor.setValues, editor.valuesRead], function* ({ payload: { id } }) {
    if (isOffered(id, 'finalizing') && !(yield* select(selectSigned, id))) yield* withdrawOffer(id, 'finalizing')
  })
}

function* handleFinalizeWorkOrder(request: Finalize): Flow {
  yield* put(actionCreators.showFinalizedWorkOrder({ id: request.id }))
  yield* finalize(request, yield* sign(request))
}

/** What was on show when the finalize screen opened is what becomes final, and what the signature stands for. */
function* sign({ id, signature }: Finalize): Flow<Signed> {
  // Nobody signs twice for the same. But a customer may draw the same again for something else.
  const kept = yield* select(selectSigned, id)
  if (kept && (!signature || signature === kept.signature)) return kept
  const isDraft = !(yield* select(selectDraft, id))?.end
  if (isDraft && (yield* select(selectIsOutdated))) throw objection('work_orders.changed_elsewhere')
  const signed = { signature, ...(yield* select(selectContent, id)) }
  yield* put(editor.sign({ id, signed }))
  return signed
}

/** The document must hold what the editor showed. It keeps the draft's turn, so that nobody edits it meanwhile. */
function* finalize(request: Finalize, { signature }: Signed): Flow {
  const { id, despitePictures } = request
  yield* withdrawOffer(id, 'finalizing')
  function* inTurn(): Flow {
    // A second press finds the work done.
    if ((yield* select(selectDraft, id))?.end === 'finalized') return
    yield* deliverAndFinalize(id, signature, despitePictures)
    yield* endDraft(id, 'finalized')
    yield* put(track(EVENTS.WORK_ORDER.FINALISED))
    yield* put(actionCreators.fetchWorkOrder.request({ id }))
    if (yield* select(selectIsWatched, request)) return
    yield* handleShowToast(translate('work_orders.named_finalised', { name: yield* nameOf(id) }))
  }
  yield* turnsOf(id).run(inTurn)
}

function* deliverAndFinalize(id: string, signature?: string, despitePictures?: boolean): Flow {
  yield* sendPictures(id)
  // From here on a failure is told as that of finalizing.
  yield* withdrawOffer(id, 'pictures')
  yield* withdrawOffer(id, 'values')
  // The service doesn't tell the layout, so it always gets the one that is on show.
  yield* put(editor.setHeld({ id, mayHold: { document_template_id: [undefined] } }))

  for (let missing: readonly PartName[] | undefined; missing?.length !== 0;) {
    yield* send(id, missing ?? [])
    // The service would refuse a second time.
    if (yield* isDone(id)) return
    const draft = yield* select(selectDraft, id)
    if (!draft || !(yield* select(selectSigned, id))) throw objection('work_orders.changed_elsewhere')
    missing = lacking(draft)
  }

  const failure = yield* select(describePictureFailures, id)
  if (failure && !despitePictures) throw new PicturesFailed(failure)
  try {
    yield* call(api.workOrders.finalize, { id, signature })
  } catch (error) {
    if (isRefusal(error)) throw error
    const signed = yield* select(selectSigned, id)
    if (signed) yield* put(editor.sign({ id, signed: { ...signed, isUnanswered: true } }))
    const done = yield* attempt(isDone(id))
    if ('error' in done) throw (yield* select(selectDraft, id))?.end ? done.error : new NoAnswer()
    if (!done.value) throw error
  }
}

/**
 * Reads the draft. A try without an answer may have finalized it: then the document says what was signed. Anything else
 * has been made final by somebody else.
 */
function* isDone(id: string): Flow<boolean> {
  const workOrder = yield* fetchDraft(id)
  if (!isFinalized(workOrder)) {
    yield* takeNews(id, workOrder)
    return false
  }
  const draft = yield* select(selectDraft, id)
  const values = takeIn(draft, readValues(workOrder)).shown
  const isOurs = draft?.signed?.isUnanswered && differences(draft.signed.values, values).length === 0
  if (isOurs) return true
  yield* endDraft(id, 'gone')
  throw objection('work_orders.already_finalised')
}

/** The document's screen shows a failure. Away from it a toast does, and offers to go on with the same signature. */
function* keepForRetry(request: Finalize, error: unknown): Flow {
  const { id } = request
  if (yield* select(selectIsWatched, request)) {
    const { left } = yield* race({
      left: take(waysOut),
      again: takeWhen(finalizeWorkOrder.request, ({ payload }) => payload.id === id),
    })
    if (!left || !(yield* select(selectSigned, id))?.signature) return
  }
  const key = error instanceof NoAnswer ? 'work_orders.named_perhaps_finalised' : 'work_orders.named_not_finalised'
  const title = yield* describeFailure(key, id, error)
  if (!(yield* select(selectSigned, id)))
    return yield* put(toasts.showToast({ title, isClearable: true, hideAfterTimeout: false }))
  // A toast has room for one answer, and there must be a way past a picture that fails every time.
  const despitePictures = error instanceof PicturesFailed && secondTries.has(request)
  yield* offer(
    id,
    'finalizing',
    title,
    finalizeAgain({ ...request, ...(despitePictures && { despitePictures }) }),
    despitePictures ? translate('work_orders.finalise_anyway') : undefined,
  )
}

/** Takes the user away from nothing but the editor of this very draft. */
function* handleFinalizeAgain(request: Finalize): Flow {
  const { id } = request
  const signed = yield* select(selectSigned, id)
  // The offer may have ended while its toast was sliding away.
  if (!signed || !isOffered(id, 'finalizing')) return
  secondTries.add(request)
  if (id !== (yield* select(selectCurrentWorkOrderId))) {
    yield* perform(finalizeWorkOrder, request, finalize(request, signed))
    return
  }
  // What is being typed over the editor belongs to this draft.
  const isTyping = (openScreens().modals.at(-1)?.name ?? ROUTES.MODALS_WORK_ORDERS) !== ROUTES.MODALS_WORK_ORDERS
  if (isTyping) yield* offer(id, 'finalizing', translate('work_orders.save_form_first'), finalizeAgain(request))
  else yield* put(finalizeWorkOrder.request(request))
}

export function* describeFailure(
  key: `work_orders.named_${'not' | 'perhaps'}_${'finalised' | 'sent'}`,
  id: string,
  error: unknown,
) {
  return [translate(key, { name: yield* nameOf(id) }), ...serviceTitles(error)].join(' ')
}

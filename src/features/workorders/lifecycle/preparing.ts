import { api } from '@/core/api/api'
import { objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onOwnRequest, perform } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { findUnanswered } from '@/features/workorders/customFields/fields'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { getOpenId, lookUp } from '@/features/workorders/draft/changes'
import { sharedNames } from '@/features/workorders/draft/values'
import { untilLeft } from '@/features/workorders/draft/leaving'
import { isSameContent, selectContent, selectDraft, selectToSign } from '@/features/workorders/draft/selectors'
import {
  actionCreators as templates,
  type FetchDocumentTemplates,
} from '@/features/workorders/finalize/documentTemplates'
import {
  initializeWorkOrderValues,
  orTurnBack,
  readInTurn,
  openDraft,
  show,
} from '@/features/workorders/lifecycle/opening'
import { actionCreators } from '@/records/workOrders/actions'

/**
 * The ways to the finalize screen. Before it opens all that the document will say is known, and on show: that is what
 * the customer signs, and nothing else becomes final.
 */
export function* watchPreparing(): Flow {
  yield* onOwnRequest(draft.prepareSigning, handlePrepareSigning)
  yield* onEvery(actionCreators.finalizeWorkOrderFromOverviewRequest, ({ payload: id }) =>
    untilLeft(orTurnBack({ routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW }, handleFinalizeWorkOrderFromOverview(id))),
  )
}

/** Finds what is still open. For whoever has the turn. */
function* complete(id: string): Flow {
  yield* lookUp(id)
  yield* chooseLayout(id)
}

function* handlePrepareSigning(): Flow {
  const id = yield* getOpenId()
  const before = yield* select(selectContent, id)
  yield* readInTurn(id, complete)
  if (!isSameContent(before, yield* select(selectContent, id), sharedNames))
    throw objection('work_orders.changed_meanwhile')
}

/** Opens the finalize screen for a draft that is complete, and leaves the reason for one that isn't. */
function* handleFinalizeWorkOrderFromOverview(id: string): Flow {
  show({ routeName: ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER })
  const loaded = yield* openDraft(id, complete)
  const { time, custom_fields = [] } = (yield* select(selectDraft, id))?.shown ?? {}
  if (!time?.length)
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'work_hours' }))

  if ('error' in loaded) throw loaded.error
  const fields = findUnanswered(loaded.definitions, custom_fields).map(({ label }) => label)
  if (fields.length > 0) {
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'custom_fields', fields }))
  }
  yield* initializeWorkOrderValues(id)
  // The customer has signed for this already.
  const signed = yield* select(selectToSign, id)
  const { signature } = signed
  if (signature) return yield* put(actionCreators.finalizeWorkOrder.request({ id, signature }))
  yield* put(draft.sign({ id, signed }))
  show({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE, params: { fromOverview: true } })
}

/**
 * The service doesn't tell a draft's layout, and may hold one that was chosen before the app's last start or for another
 * department. Without a choice it is the usual one, and that is sent when the draft is finalized.
 */
function* chooseLayout(id: string): Flow {
  const { department_id = '', document_template_id: chosen } = (yield* select(selectDraft, id))?.shown ?? {}
  const params: FetchDocumentTemplates = { filter: { department_id, document_type: 'workorder' } }
  const loaded = yield* perform(templates.fetchDocumentTemplates, params, fetchLayouts(params))
  if ('error' in loaded) throw loaded.error
  const { documentTemplates: layouts } = loaded.value
  if (layouts.some((layout) => layout.id === chosen)) return
  const usual = (layouts.find(({ is_default }) => is_default) ?? layouts[0])?.id
  yield* put(draft.setValues({ id, values: { document_template_id: usual } }))
  // Not before: nobody has changed anything.
  yield* put(draft.setHeld({ id, mayHold: { document_template_id: [usual] } }))
}

function* fetchLayouts(params: FetchDocumentTemplates) {
  const { data: documentTemplates } = yield* call(api.documentTemplates.list, params)
  return { documentTemplates, params }
}

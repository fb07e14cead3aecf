import { api } from '@/core/api/api'
import { errorLines, objection } from '@/core/errors'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put, race, select, take } from '@/core/kit/flow'
import { onDisappear, onEvery } from '@/core/kit/listen'
import { onOwnRequest, perform } from '@/core/kit/onRequest'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { loadDefinitions } from '@/features/workorders/customFields/flow'
import { selectEmptyRequiredCustomFields } from '@/features/workorders/customFields/selectors'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { getOpenId, lookUp, readDraft, turnsOf } from '@/features/workorders/draft/changes'
import {
  isSameContent,
  selectContent,
  selectCurrentWorkOrderId,
  selectDraft,
  selectSigned,
  selectToSign,
  selectWorkHours,
} from '@/features/workorders/draft/selectors'
import { handleShowToast } from '@/features/workorders/draft/toasts'
import { sharedNames } from '@/features/workorders/draft/values'
import {
  actionCreators as templates,
  type FetchDocumentTemplates,
  selectLayouts,
} from '@/features/workorders/finalize/documentTemplates'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { selectDepartmentId } from '@/features/workorders/header/selectors'
import { detectCustomerLocation } from '@/features/workorders/lookUps'
import { untilLeft } from '@/features/workorders/draft/leaving'
import { leaveWorkOrder } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { dateToISO } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { actionCreators as departments } from '@/records/departments/actions'
import { selectActiveDepartments } from '@/records/departments/selectors'
import type { CustomerReference } from '@/records/types/common'
import { actionCreators } from '@/records/workOrders/actions'
import { selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'
import type { CreateWorkOrder, ShowDraft, ShowFinalized } from '@/records/workOrders/types'

/** The ways into the work-order screens. */
export function* watchOpening(): Flow {
  // Two quick presses make one draft.
  let isCreating = false
  yield* onEvery(actionCreators.createWorkOrderRequest, function* ({ payload }) {
    const customer = payload.workOrder?.customer ?? (yield* chooseCustomer())
    if (!customer || isCreating) return
    isCreating = true
    try {
      yield* createForCustomer(customer, payload)
    } finally {
      isCreating = false
    }
  })
  yield* onEvery(actionCreators.showDraftWorkOrderRequest, ({ payload }) =>
    untilLeft(orTurnBack(payload.baseRoute, handleShowDraftWorkOrder(payload))),
  )
  yield* onEvery(actionCreators.showFinalizedWorkOrder, handleShowFinalizedWorkOrder)
  yield* onEvery(actionCreators.finalizeWorkOrderFromOverviewRequest, ({ payload: id }) =>
    untilLeft(orTurnBack({ routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW }, handleFinalizeWorkOrderFromOverview(id))),
  )
  yield* onOwnRequest(draft.prepareSigning, handlePrepareSigning)
  // The list may come only when the editor has asked for it again.
  yield* onEvery(departments.fetchDepartments.success, chooseDepartment)
  yield* onDisappear(ROUTES.MENU_WORK_ORDERS_FEED, noticeLeaving)
  yield* onDisappear(ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER, noticeLeaving)
}

/** A screen whose code has not come yet is closed without its own way out. What was loading must not open it again. */
function* noticeLeaving(): Flow {
  if (!navigationService.keyOf(ROUTES.MODALS_WORK_ORDERS)) yield* put(draft.clearStore())
}

const show = (step: Route) => navigationService.openStep(ROUTES.MODALS_WORK_ORDERS, step)
const openEditor = () => show({ routeName: ROUTES.MENU_WORK_ORDERS_FEED })

/** A newer request takes over at the picker, so that one choice makes one work order. */
function* chooseCustomer(): Flow<CustomerReference | undefined> {
  show({ routeName: ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER })
  const { chosen } = yield* race({
    chosen: take(actionCreators.selectWorkOrderCustomer),
    ended: take([actionCreators.cancelSelectWorkOrderCustomer, actionCreators.createWorkOrderRequest]),
  })
  return chosen?.payload.customer
}

function* createForCustomer(customer: CustomerReference, { baseRoute, workOrder }: CreateWorkOrder): Flow {
  openEditor()
  try {
    const { id } = yield* race({ id: createDraft(customer, workOrder), left: take(draft.clearStore) })
    if (!id) return
    yield* put(actionCreators.showDraftWorkOrderRequest({ id, baseRoute }))
    yield* handleShowToast(translate('work_orders.work_order_draft_created'))
  } catch {
    leaveWorkOrder(baseRoute)
    yield* handleShowToast(translate('work_orders.work_order_draft_not_created'))
    yield* put(actionCreators.createWorkOrderFailure())
  }
}

function* createDraft({ id, type }: CustomerReference, given: CreateWorkOrder['workOrder']): Flow<string> {
  const customer = { id, type }
  const location = yield* detectCustomerLocation(customer)
  const fields = { location, ...given, customer, starts_at: dateToISO(new Date()) }
  return (yield* call(api.workOrders.draft, fields)).data.id
}

function* handleShowDraftWorkOrder({ id }: ShowDraft): Flow {
  openEditor()
  // The definitions name the cards of custom fields. Without them the draft opens all the same.
  yield* openDraft(id)
  yield* initializeWorkOrderValues(id)
  yield* put(actionCreators.showDraftWorkOrderSuccess())
  yield* chooseDepartment()
  yield* put(draft.downloadImages({ id }))
}

/** An open draft without a department gets the first one that is active. */
function* chooseDepartment(): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  const [first] = yield* select(selectActiveDepartments)
  if (id && first && !(yield* select(selectDepartmentId))) yield* put(header.updateDepartment.request(first))
}

/** Makes this the open draft. */
function* initializeWorkOrderValues(id: string): Flow {
  const lines = (yield* select(selectDraft, id))?.shown.materials ?? []
  const singleUse = lines.filter((line) => !line.id)
  yield* put(
    draft.initializeValues({
      workOrderId: id,
      feedSections: [],
      singleUseMaterials: singleUse.map(({ key, name, unit_price }) => ({ key, name, unit_price })),
    }),
  )
}

function* handleShowFinalizedWorkOrder({ payload: { id, parentIsOverview } }: Payload<ShowFinalized>): Flow {
  yield* call(() => show({ routeName: ROUTES.MENU_WORK_ORDERS_PDF, params: { workOrderId: id, parentIsOverview } }))
}

/** Reads a draft before it is shown or signed. */
const readInTurn = (id: string, read: (id: string) => Flow<unknown> = readDraft) =>
  turnsOf(id).run(function* () {
    const [, definitions] = yield* all([read(id), loadDefinitions()])
    return definitions
  })

/** For a draft that wasn't on show. A signature that no longer counts is told. */
function* openDraft(id: string, read?: typeof readToSign) {
  const former = yield* select(selectSigned, id)
  const definitions = yield* readInTurn(id, read)
  if (former?.signature && !(yield* select(selectSigned, id)))
    yield* put(toasts.showToast({ title: translate('work_orders.changed_elsewhere') }))
  return definitions
}

/** A draft that can't be fetched, or makes no sense, must not leave the user on a loading screen. */
function* orTurnBack(route: Route, loading: Flow): Flow {
  try {
    yield* loading
  } catch (error) {
    leaveWorkOrder(route)
    yield* handleShowToast(errorLines(error, 'communication.something_went_wrong').join(' '))
    yield* put(actionCreators.showDraftWorkOrderFailure())
  }
}

// The ways to the finalize screen, from the editor and from the overview. Before it opens all that the document will say
// is known, and on show: that is what the customer signs, and nothing else becomes final.

/**
 * Reads a draft, and finds what is still open. For whoever has the turn.
 *
 * The service doesn't tell a draft's layout, and may hold one that was chosen before the app's last start or for another
 * department. Without a choice it is the usual one, and that is sent when the draft is finalized.
 */
function* readToSign(id: string): Flow {
  const record = yield* select(selectWorkOrderByIdSelectorFactory(id))
  const last = (yield* select(selectDraft, id))?.shown.department_id ?? record?.department?.id
  // The department hardly ever changes: its layouts needn't wait for the draft.
  yield* all([readDraft(id), loadLayouts(last)])
  yield* lookUp(id)
  const { department_id, document_template_id: chosen } = (yield* select(selectDraft, id))?.shown ?? {}
  if (department_id !== last) yield* loadLayouts(department_id)
  // Those of before when they can't be loaded. Without any, none is sent: nobody is kept from signing.
  const layouts = yield* select(selectLayouts, department_id)
  // A signature that was made without one still counts.
  const isSigned = !chosen && (yield* select(selectSigned, id))?.signature
  if (isSigned || layouts.some((layout) => layout.id === chosen)) return
  const usual = (layouts.find(({ is_default }) => is_default) ?? layouts[0])?.id
  yield* put(draft.setValues({ id, values: { document_template_id: usual } }))
  // Not before: nobody has changed anything.
  yield* put(draft.setHeld({ id, mayHold: { document_template_id: [usual] } }))
}

function* handlePrepareSigning(): Flow {
  const id = yield* getOpenId()
  const before = yield* select(selectContent, id)
  yield* readInTurn(id, readToSign)
  if (!isSameContent(before, yield* select(selectContent, id), sharedNames))
    throw objection('work_orders.changed_meanwhile')
}

/** Opens the finalize screen for a draft that is complete, and leaves the reason for one that isn't. */
function* handleFinalizeWorkOrderFromOverview(id: string): Flow {
  show({ routeName: ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER })
  const loaded = yield* openDraft(id, readToSign)
  yield* initializeWorkOrderValues(id)
  if ((yield* select(selectWorkHours)).length === 0)
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'work_hours' }))
  if ('error' in loaded) throw loaded.error
  const fields = (yield* select(selectEmptyRequiredCustomFields)).map(({ label }) => label)
  if (fields.length > 0)
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'custom_fields', fields }))
  const signed = yield* select(selectToSign, id)
  // The customer has signed for this already.
  if (signed.signature) return yield* put(actionCreators.finalizeWorkOrder.request({ id, signature: signed.signature }))
  yield* put(draft.sign({ id, signed }))
  show({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE, params: { fromOverview: true } })
}

function loadLayouts(department_id = '') {
  const params: FetchDocumentTemplates = { filter: { department_id, document_type: 'workorder' } }
  return perform(templates.fetchDocumentTemplates, params, fetchLayouts(params))
}

function* fetchLayouts(params: FetchDocumentTemplates) {
  const { data: documentTemplates } = yield* call(api.documentTemplates.list, params)
  return { documentTemplates, params }
}

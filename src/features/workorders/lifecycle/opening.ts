import { api } from '@/core/api/api'
import { errorLines } from '@/core/errors'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put, race, select, take } from '@/core/kit/flow'
import { onDisappear, onEvery } from '@/core/kit/listen'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { findUnanswered } from '@/features/workorders/customFields/fields'
import { loadDefinitions } from '@/features/workorders/customFields/flow'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { readDraft, refuseFinal, turnsOf } from '@/features/workorders/draft/changes'
import { selectDraft, selectSigned } from '@/features/workorders/draft/selectors'
import { handleShowToast } from '@/features/workorders/draft/toasts'
import {
  fetchDepartmentAddress,
  fetchProjectsForCustomer,
  prefillDepartmentFlow,
} from '@/features/workorders/header/flow'
import { detectCustomerLocation } from '@/features/workorders/lookUps'
import { selectSelectedCustomer } from '@/features/workorders/header/selectors'
import { untilLeft } from '@/features/workorders/draft/leaving'
import { leaveWorkOrder } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { dateToISO } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { CustomerReference } from '@/records/types/common'
import { actionCreators } from '@/records/workOrders/actions'
import { isFinalized } from '@/records/workOrders/states'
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
  yield* readInTurn(id)
  yield* initializeWorkOrderValues(id)
  yield* put(actionCreators.showDraftWorkOrderSuccess())
  const customer = yield* select(selectSelectedCustomer)
  if (customer) yield* fetchProjectsForCustomer(customer)
  yield* fetchDepartmentAddress()
  yield* prefillDepartmentFlow()
  yield* put(draft.changedElsewhere(id))
}

/** Makes this the open draft. */
function* initializeWorkOrderValues(id: string, isHidden?: boolean): Flow {
  const lines = (yield* select(selectDraft, id))?.shown.materials ?? []
  const singleUse = lines.filter((line) => !line.id)
  yield* put(
    draft.initializeValues({
      workOrderId: id,
      isHidden,
      feedSections: [],
      singleUseMaterials: singleUse.map(({ key, name, unit_price }) => ({ key, name, unit_price })),
    }),
  )
}

function* handleShowFinalizedWorkOrder({ payload: { id, parentIsOverview } }: Payload<ShowFinalized>): Flow {
  yield* call(() => show({ routeName: ROUTES.MENU_WORK_ORDERS_PDF, params: { workOrderId: id, parentIsOverview } }))
}

/** Opens the finalize screen for a draft that is complete, and leaves the reason for one that isn't. */
function* handleFinalizeWorkOrderFromOverview(id: string): Flow {
  show({ routeName: ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER })
  const loaded = yield* readInTurn(id)
  const { time, custom_fields = [] } = (yield* select(selectDraft, id))?.shown ?? {}
  if (!time?.length)
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'work_hours' }))

  if ('error' in loaded) throw loaded.error
  const fields = findUnanswered(loaded.definitions, custom_fields).map(({ label }) => label)
  if (fields.length > 0) {
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'custom_fields', fields }))
  }
  yield* initializeWorkOrderValues(id, true)
  // The customer has signed for this already.
  const { signature } = (yield* select(selectSigned, id)) ?? {}
  if (signature) return yield* put(actionCreators.finalizeWorkOrder.request({ id, signature }))
  show({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE, params: { fromOverview: true } })
}

/** Reads a draft when nothing is under way for it: neither a change from before, nor a try to finalize it. */
function* readInTurn(id: string) {
  const turns = turnsOf(id)
  for (;;) {
    const hadSignature = Boolean(yield* select(selectSigned, id))
    const [{ workOrder }, loaded] = yield* turns.run(() => all([readDraft(id), loadDefinitions()]))
    // "Retry" was pressed meanwhile.
    if (turns.isBusy) continue
    if (isFinalized(workOrder)) yield* refuseFinal(id)
    if (hadSignature && !(yield* select(selectSigned, id)))
      yield* put(toasts.showToast({ title: translate('work_orders.changed_elsewhere') }))
    return loaded
  }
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

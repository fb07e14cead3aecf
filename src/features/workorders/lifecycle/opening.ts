import { api } from '@/core/api/api'
import { errorLines, objection } from '@/core/errors'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put, race, select, take } from '@/core/kit/flow'
import { onDisappear, onEvery } from '@/core/kit/listen'
import type { Result } from '@/core/kit/result'
import { navigationService, openScreens } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { findUnanswered } from '@/features/workorders/customFields/answers'
import { loadDefinitions } from '@/features/workorders/customFields/flow'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { getDraft } from '@/features/workorders/draft/drafts'
import { endDraft } from '@/features/workorders/draft/offers'
import { handleShowToast } from '@/features/workorders/draft/toasts'
import { initializeWorkOrderValues, loadDraft } from '@/features/workorders/draft/values'
import {
  fetchDepartmentAddress,
  fetchProjectsForCustomer,
  prefillDepartmentFlow,
} from '@/features/workorders/header/flow'
import { detectCustomerLocation } from '@/features/workorders/header/location'
import { actionCreators as images } from '@/features/workorders/images/actions'
import { untilLeft } from '@/features/workorders/lifecycle/leaving'
import { returnTo } from '@/features/workorders/lifecycle/returnTo'
import { dateToISO } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { CustomerReference } from '@/records/types/common'
import { actionCreators } from '@/records/workOrders/actions'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import { isFinalized } from '@/records/workOrders/states'
import type { CreateWorkOrder, FetchWorkOrder, ShowDraft, ShowFinalized } from '@/records/workOrders/types'

const EDITOR_RECORDS = ['materials.product', 'custom_fields.value'] as const
const PROJECT_RECORDS = ['milestone', 'project'] as const

/** The ways into the work-order screens. */
export function* watchOpening(): Flow {
  // Two quick presses make one draft.
  let isCreating = false
  yield* onEvery(actionCreators.createWorkOrderRequest, function* ({ payload }) {
    const customer = payload.workOrder?.customer ?? (yield* chooseCustomer())
    if (!customer || isCreating) return
    isCreating = true
    try {
      yield* createForCustomer({ ...payload, customer })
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
  const { tab, modals } = openScreens()
  if (tab && !modals.some(({ name }) => name === ROUTES.MODALS_WORK_ORDERS)) yield* put(draft.clearStore())
}

const openEditor = () => navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, { screen: ROUTES.MENU_WORK_ORDERS_FEED })

/** A newer request takes over at the picker, so that one choice makes one work order. */
function* chooseCustomer(): Flow<CustomerReference | undefined> {
  navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, { screen: ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER })
  const { chosen } = yield* race({
    chosen: take(actionCreators.selectWorkOrderCustomer),
    ended: take([actionCreators.cancelSelectWorkOrderCustomer, actionCreators.createWorkOrderRequest]),
  })
  return chosen?.payload.customer
}

function* createForCustomer({
  baseRoute,
  workOrder,
  customer,
}: CreateWorkOrder & { customer: CustomerReference }): Flow {
  openEditor()
  const { made } = yield* race({
    made: handleCreateDraftWorkOrder({ id: customer.id, type: customer.type }, workOrder),
    left: take(draft.clearStore),
  })
  if (!made) return
  if ('error' in made) {
    returnTo(baseRoute)
    yield* handleShowToast(translate('work_orders.work_order_draft_not_created'))
    yield* put(actionCreators.createWorkOrderFailure())
    return
  }
  yield* put(actionCreators.showDraftWorkOrderRequest({ id: made.id, baseRoute }))
  yield* put(actionCreators.createWorkOrderSuccess())
  yield* handleShowToast(translate('work_orders.work_order_draft_created'))
}

function* handleCreateDraftWorkOrder(
  customer: CustomerReference,
  given: CreateWorkOrder['workOrder'],
): Flow<Result<{ id: string }>> {
  try {
    const location = yield* detectCustomerLocation(customer)
    const fields = { location, ...given, customer, starts_at: dateToISO(new Date()) }
    const { id } = (yield* call(api.workOrders.draft, fields)).data
    yield* put(actionCreators.createDraftWorkOrderSuccess(id))
    return { id }
  } catch (error) {
    yield* put(actionCreators.createDraftWorkOrderFailure(error))
    return { error }
  }
}

function* handleShowDraftWorkOrder({ id }: ShowDraft): Flow {
  openEditor()
  const seesProjects = yield* select(hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.PROJECTS))
  const include = [...EDITOR_RECORDS, ...(seesProjects ? PROJECT_RECORDS : [])]
  // The definitions name the cards of custom fields. Without them the draft opens all the same.
  const { workOrder } = yield* readInTurn({ id, include, includes: 'images' })
  yield* initializeWorkOrderValues(yield* loadDraft(workOrder))
  yield* put(actionCreators.showDraftWorkOrderSuccess())
  const { customer } = getDraft(id).values
  if (customer) yield* fetchProjectsForCustomer(customer)
  yield* fetchDepartmentAddress()
  yield* prefillDepartmentFlow()
  if (workOrder.images?.length) yield* put(images.downloadImages({ id, images: workOrder.images }))
}

function* handleShowFinalizedWorkOrder({ payload: { id, parentIsOverview } }: Payload<ShowFinalized>): Flow {
  yield* call(() =>
    navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, {
      screen: ROUTES.MENU_WORK_ORDERS_PDF,
      params: { workOrderId: id, parentIsOverview },
    }),
  )
}

/** Opens the finalize screen for a draft that is complete, and leaves the reason for one that isn't. */
function* handleFinalizeWorkOrderFromOverview(id: string): Flow {
  navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, { screen: ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER })
  const { workOrder, loaded } = yield* readInTurn({ id, include: ['materials.product'] })
  const opened = yield* loadDraft(workOrder)
  const { time, custom_fields = [] } = opened.values
  if (!time?.length)
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'work_hours' }))

  if ('error' in loaded) throw loaded.error
  const fields = findUnanswered(loaded.definitions, custom_fields).map(({ label }) => label)
  if (fields.length > 0) {
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'custom_fields', fields }))
  }
  yield* initializeWorkOrderValues(opened)
  navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, {
    screen: ROUTES.MENU_WORK_ORDERS_FINALIZE,
    params: { fromOverview: true },
  })
}

/** Reads a draft when nothing is under way for it: neither a change from before, nor a try to finalize it. */
function* readInTurn(request: FetchWorkOrder) {
  const opened = getDraft(request.id)
  for (;;) {
    const [fetched, loaded] = yield* opened.turns.run(() => all([handleFetchWorkOrder(request), loadDefinitions()]))
    if ('error' in fetched) throw fetched.error
    // "Retry" was pressed meanwhile.
    if (opened.turns.isBusy) continue
    if (!isFinalized(fetched.workOrder)) return { ...fetched, loaded }
    if (opened.unansweredFinalize) yield* endDraft(opened, 'finalized')
    throw objection('work_orders.work_order_finalised')
  }
}

/** A draft that can't be fetched, or makes no sense, must not leave the user on a loading screen. */
function* orTurnBack(route: Route, loading: Flow): Flow {
  try {
    yield* loading
  } catch (error) {
    returnTo(route)
    yield* handleShowToast(errorLines(error, 'communication.something_went_wrong').join(' '))
    yield* put(actionCreators.showDraftWorkOrderFailure())
  }
}

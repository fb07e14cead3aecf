import { api } from '@/core/api/api'
import { errorLines } from '@/core/errors'
import type { Payload } from '@/core/kit/actions'
import { all, call, type Flow, put, race, select, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import type { Result } from '@/core/kit/result'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { findUnanswered } from '@/features/workorders/customFields/answers'
import { loadDefinitions } from '@/features/workorders/customFields/flow'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { getDraft } from '@/features/workorders/draft/drafts'
import { handleShowToast } from '@/features/workorders/draft/toasts'
import { initializeWorkOrderValues, mapWorkOrderValues } from '@/features/workorders/draft/values'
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
import type { CreateWorkOrder, ShowDraft, ShowFinalized } from '@/records/workOrders/types'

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
  // What the user changed just before leaving it belongs to the draft that is read.
  yield* getDraft(id).changes.finish()
  const seesProjects = yield* select(hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.PROJECTS))
  const include = [...EDITOR_RECORDS, ...(seesProjects ? PROJECT_RECORDS : [])]
  // The definitions name the cards of custom fields. Without them the draft opens all the same.
  const [result] = yield* all([handleFetchWorkOrder({ id, include, includes: 'images' }), loadDefinitions()])
  if ('error' in result) throw result.error
  const { workOrder } = result
  yield* initializeWorkOrderValues(workOrder)
  yield* put(actionCreators.showDraftWorkOrderSuccess())
  if (workOrder.customer) yield* fetchProjectsForCustomer(workOrder.customer)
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
  const { changes, failures } = getDraft(id)
  yield* changes.finish()
  // A change that is sent again builds on these lines, and must not cut them off from the library.
  const include = failures.size > 0 ? EDITOR_RECORDS : []
  const [fetched, loaded] = yield* all([handleFetchWorkOrder({ id, include }), loadDefinitions()])
  if ('error' in fetched) throw fetched.error
  const { time, custom_fields = [] } = mapWorkOrderValues(fetched.workOrder)
  if (!time) return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'work_hours' }))

  if ('error' in loaded) throw loaded.error
  const fields = findUnanswered(loaded.definitions, custom_fields).map(({ label }) => label)
  if (fields.length > 0) {
    return yield* put(actionCreators.finalizeWorkOrderFromOverviewFailure({ id, reason: 'custom_fields', fields }))
  }
  yield* initializeWorkOrderValues(fetched.workOrder)
  navigationService.navigate(ROUTES.MODALS_WORK_ORDERS, {
    screen: ROUTES.MENU_WORK_ORDERS_FINALIZE,
    params: { fromOverview: true },
  })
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

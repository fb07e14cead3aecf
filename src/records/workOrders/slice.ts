/*
 * Keeps the loaded work orders by id, together with what the work-order screens need to know:
 * whether a draft is being prepared, which deletions are running and where to return to. Requests
 * switch a flag or add an id, and their success or failure takes it back.
 */
import { mergeRecords, noRecords, type RecordsById, replaceRecord } from '@/core/kit/records'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { endRuns } from '@/core/session/actions'
import { actionCreators } from '@/records/workOrders/actions'
import type { StoredWorkOrder } from '@/records/workOrders/types'

export interface WorkOrdersDomainState {
  /**
   * Filled from lists and from single loads. List answers bring plain work orders, without the
   * `project_id` that the single load adds.
   */
  byId: RecordsById<StoredWorkOrder>
  /** The editor shows its loading screen until the draft's values are in. */
  isPreparingDraft: boolean
  /**
   * Holds an id from the request of its deletion until success or failure.
   */
  deletingIds: readonly string[]
  /** Where the work-order screens return to. */
  baseRoute: Route
}

const overview: Route = { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW }

const initialState = slice<WorkOrdersDomainState>({
  byId: noRecords(),
  isPreparingDraft: false,
  deletingIds: [],
  baseRoute: overview,
})

/**
 * Removes every occurrence of the id, so a deletion requested twice is cleared by the first
 * outcome. An undefined id removes nothing.
 */
const endDeleting = (state: Slice<WorkOrdersDomainState>, id: string | undefined) =>
  patch(state, { deletingIds: state.get('deletingIds').filter((other) => other !== id) })

const { deleteDraftWorkOrder } = actionCreators

/**
 * A failed deletion carries the error as its payload, so the id is taken from `meta`; a successful
 * one carries the id itself, and only then does the record go. Opening a finalized work order
 * without a `baseRoute` keeps the route already stored. `endRuns` clears the loading flag and the
 * running deletions, which might otherwise stay set with no outcome to reset them, but leaves
 * records and route alone.
 */
export const workOrdersDomainReducer = createReducer(
  initialState,
  on(actionCreators.fetchWorkOrdersSuccess, (state, { workOrders }) =>
    patch(state, { byId: mergeRecords(state.get('byId'), workOrders) }),
  ),
  on(actionCreators.fetchWorkOrder.success, (state, workOrder) =>
    patch(state, { byId: replaceRecord(state.get('byId'), workOrder) }),
  ),
  on(deleteDraftWorkOrder.request, (state, { id }) => patch(state, { deletingIds: [...state.get('deletingIds'), id] })),
  on(deleteDraftWorkOrder.success, (state, id) =>
    patch(endDeleting(state, id), { byId: state.get('byId').delete(id) }),
  ),
  on(deleteDraftWorkOrder.failure, (state, _error, { meta }) => endDeleting(state, meta?.id)),
  on([actionCreators.createWorkOrderRequest, actionCreators.showDraftWorkOrderRequest], (state, { baseRoute }) =>
    patch(state, { isPreparingDraft: true, baseRoute }),
  ),
  // Not at the end of creating: the new draft is still being loaded then.
  on(
    [
      actionCreators.createWorkOrderFailure,
      actionCreators.showDraftWorkOrderSuccess,
      actionCreators.showDraftWorkOrderFailure,
    ],
    (state) => patch(state, { isPreparingDraft: false }),
  ),
  on(actionCreators.showFinalizedWorkOrder, (state, { baseRoute = state.get('baseRoute') }) =>
    patch(state, { baseRoute }),
  ),
  on(actionCreators.finalizeWorkOrderFromOverviewRequest, (state) => patch(state, { baseRoute: overview })),
  on(endRuns, (state) => patch(state, { isPreparingDraft: false, deletingIds: [] })),
)

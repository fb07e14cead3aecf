import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { requestActions } from '@/core/kit/requests'
import type { Request, Result } from '@/core/kit/result'

/** The work orders' own actions; they stand here because meetings delete work orders too. */
export const deletionCreators = {
  /** Its success: takes the id of the deleted work order. */
  deleteDraftWorkOrder: requestActions<{ id?: string; onDeleteSuccessfull?: () => unknown }, string>({
    domain: 'work-orders',
    action: 'delete-draft-work-order',
  }),
}

export function* deleteWorkOrder(id: string): Flow<Result<{ id: string }>> {
  try {
    yield* call(api.workOrders.delete, { id })
    yield* put(deletionCreators.deleteDraftWorkOrder.success(id))
    yield* put(track(EVENTS.WORK_ORDER.DELETED))
    return { id }
  } catch (error) {
    yield* put(deletionCreators.deleteDraftWorkOrder.failure(error))
    return { error }
  }
}

/** Every deletion runs to its own end, whatever becomes of the others. */
export function* handleDeleteLinkedWorkOrdersFlow({ payload: ids }: Request<readonly string[]>): Flow {
  yield* all(ids.map(deleteWorkOrder))
}

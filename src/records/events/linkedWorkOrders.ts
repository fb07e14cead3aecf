import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { all, call, type Flow, put } from '@/core/kit/flow'
import type { Request, Result } from '@/core/kit/result'

const [request, success, failure] = createRequestActionStrings({
  domain: 'work-orders',
  action: 'delete-draft-work-order',
})

/** The work orders' own actions; they stand here because meetings delete work orders too. */
export const deletionCreators = {
  deleteDraftWorkOrderRequest: creator<{ id?: string; onDeleteSuccessfull?: () => unknown }>(request),
  /** Takes the id of the deleted work order. */
  deleteDraftWorkOrderSuccess: creator<string>(success),
  deleteDraftWorkOrderFailure: creator<unknown>(failure),
}

export function* deleteWorkOrder(id: string): Flow<Result<{ id: string }>> {
  try {
    yield* call(api.workOrders.delete, { id })
    yield* put(deletionCreators.deleteDraftWorkOrderSuccess(id))
    yield* put(track(EVENTS.WORK_ORDER.DELETED))
    return { id }
  } catch (error) {
    yield* put(deletionCreators.deleteDraftWorkOrderFailure(error))
    return { error }
  }
}

/** Every deletion runs to its own end, whatever becomes of the others. */
export function* handleDeleteLinkedWorkOrdersFlow({ payload: ids }: Request<readonly string[]>): Flow {
  yield* all(ids.map(deleteWorkOrder))
}

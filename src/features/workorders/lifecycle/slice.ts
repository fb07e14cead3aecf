import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import type { FinalizeBlocked } from '@/records/workOrders/types'

export interface PdfState {
  isSending: boolean
  /** Of the finalizing or sending that the document's screen was waiting for. */
  errors: unknown
  /** Ends when the screen is left: a failure that comes later must not show on another document. */
  isWaiting: boolean
  /** The request that `errors` answers, when it was one to finalize. */
  failedFinalize: { signature?: string } | null
}

const noDocument = slice<PdfState>({ isSending: false, errors: null, isWaiting: false, failedFinalize: null })
const { finalizeWorkOrder, sendWorkOrder } = workOrders

export const workOrdersPdfReducer = createReducer(
  noDocument,
  on(finalizeWorkOrder.request, () => patch(noDocument, { isWaiting: true })),
  on(sendWorkOrder.request, () => patch(noDocument, { isWaiting: true, isSending: true })),
  on(finalizeWorkOrder.failure, (state, errors, { meta }) =>
    state.get('isWaiting') ? patch(noDocument, { errors, failedFinalize: meta || {} }) : state,
  ),
  on(sendWorkOrder.failure, (state, errors) => (state.get('isWaiting') ? patch(noDocument, { errors }) : state)),
  on(workOrders.showFinalizedWorkOrder, (state) => patch(state, { errors: null })),
  on([finalizeWorkOrder.success, sendWorkOrder.success], (state) =>
    patch(state, { isSending: false, isWaiting: false }),
  ),
  on([draft.clearStore, logout], () => noDocument),
)

/** All null while a draft is being checked; filled when it can't be finalized yet. */
export interface PrepareFinalizeState {
  workOrderId: string | null
  reason: FinalizeBlocked['reason'] | null
  fields: readonly string[] | null
}

const checking = slice<PrepareFinalizeState>({ workOrderId: null, reason: null, fields: null })

export const prepareFinalizeReducer = createReducer(
  checking,
  on(workOrders.finalizeWorkOrderFromOverviewFailure, (state, { id, reason, fields = null }) =>
    patch(state, { workOrderId: id, reason, fields }),
  ),
  on([workOrders.finalizeWorkOrderFromOverviewRequest, draft.clearStore, logout], () => checking),
)

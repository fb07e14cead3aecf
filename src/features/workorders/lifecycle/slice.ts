import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { waysOut } from '@/features/workorders/draft/leaving'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import type { Finalize, FinalizeBlocked, Send } from '@/records/workOrders/types'

/**
 * The very request that the document's screen waits for, and why it failed. The outcome of any other is none of its
 * business.
 */
export interface PdfState {
  readonly finalize?: Finalize
  readonly send?: Send
  readonly errors?: unknown
}

const noDocument: PdfState = {}
const { finalizeWorkOrder, sendWorkOrder } = workOrders

export const requestOf = ({ finalize, send }: PdfState) => finalize ?? send

export const workOrdersPdfReducer = createReducer(
  noDocument,
  on(finalizeWorkOrder.request, (_state, finalize): PdfState => ({ finalize })),
  on(sendWorkOrder.request, (_state, send): PdfState => ({ send })),
  on([finalizeWorkOrder.success, sendWorkOrder.success], (state, _done, { meta }) =>
    meta === requestOf(state) ? noDocument : state,
  ),
  on([finalizeWorkOrder.failure, sendWorkOrder.failure], (state, errors, { meta }) =>
    meta === requestOf(state) ? { ...state, errors } : state,
  ),
  on(workOrders.showFinalizedWorkOrder, (state, { id }) => (id === requestOf(state)?.id ? state : noDocument)),
  on([...waysOut, endRuns], () => noDocument),
)

/** Why a draft of the overview can't be finalized yet; null while it is being checked. */
export const prepareFinalizeReducer = createReducer<FinalizeBlocked | null>(
  null,
  on(workOrders.finalizeWorkOrderFromOverviewFailure, (_state, blocked) => blocked),
  on([workOrders.finalizeWorkOrderFromOverviewRequest, draft.clearStore], (): FinalizeBlocked | null => null),
)

import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { waysOut } from '@/features/workorders/draft/leaving'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import type { Finalize, FinalizeBlocked, Send } from '@/records/workOrders/types'

export interface PdfState {
  /** The very request that the document's screen is about. The outcome of any other is none of its business. */
  request: Finalize | Send | null
  work: 'finalizing' | 'sending' | null
  isWaiting: boolean
  errors: unknown
}

const noDocument = slice<PdfState>({ request: null, work: null, isWaiting: false, errors: null })
const { finalizeWorkOrder, sendWorkOrder } = workOrders

const ended = (state: Slice<PdfState>, request: unknown, errors: unknown = null) =>
  request === state.get('request') ? patch(state, { isWaiting: false, errors }) : state

export const workOrdersPdfReducer = createReducer(
  noDocument,
  on(finalizeWorkOrder.request, (_state, request) =>
    patch(noDocument, { request, work: 'finalizing', isWaiting: true }),
  ),
  on(sendWorkOrder.request, (_state, request) => patch(noDocument, { request, work: 'sending', isWaiting: true })),
  on([finalizeWorkOrder.success, sendWorkOrder.success], (state, _done, { meta }) => ended(state, meta)),
  on([finalizeWorkOrder.failure, sendWorkOrder.failure], (state, errors, { meta }) => ended(state, meta, errors)),
  on(workOrders.showFinalizedWorkOrder, (state, { id }) => (id === state.get('request')?.id ? state : noDocument)),
  on([...waysOut, endRuns], () => noDocument),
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
  on([workOrders.finalizeWorkOrderFromOverviewRequest, draft.clearStore], () => checking),
)

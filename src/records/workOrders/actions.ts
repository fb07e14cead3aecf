import type { ById, WorkOrderChanges } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Change } from '@/features/workorders/draft/actions'
import type { CustomerReference } from '@/records/types/common'
import type { WorkOrder } from '@/records/types/workOrders'
import type {
  CreateWorkOrder,
  FetchWorkOrder,
  Finalize,
  FinalizeBlocked,
  Send,
  ShowDraft,
  ShowFinalized,
  StoredWorkOrder,
} from '@/records/workOrders/types'

const domain = 'work-orders'
const single = (action: string) => createDomainActionString({ domain, action })
const triple = (action: string) => createRequestActionStrings({ domain, action })

const [createRequest, , createFailure] = triple('create-work-order')
const [showRequest, showSuccess, showFailure] = triple('show-draft-work-order')
const [, listSuccess] = triple('list-work-orders')
const [fromOverviewRequest, , fromOverviewFailure] = triple('finalize-work-order-from-overview')

/** The values of a draft that need nothing but storing and sending. `null` takes a section away. */
export type PlainChanges = Pick<WorkOrderChanges, 'description' | 'distance' | 'document_template_id'>

export const actionCreators = {
  fetchWorkOrder: requestActions<FetchWorkOrder, StoredWorkOrder>({ domain, action: 'info-work-order' }),
  fetchWorkOrdersSuccess: creator<{ workOrders: Collection<WorkOrder>; params: object }>(listSuccess),
  /** Its outcome is the id. A failure is told by a toast. */
  deleteDraftWorkOrder: requestActions<ById, string>({ domain, action: 'delete-draft-work-order' }),

  // These open the work-order screens, which then tell what becomes of them. Just dispatch them.
  createWorkOrderRequest: creator<CreateWorkOrder>(createRequest),
  showDraftWorkOrderRequest: creator<ShowDraft>(showRequest),
  showFinalizedWorkOrder: creator<ShowFinalized>(single('show-finalized-work-order')),
  /** Takes the id. */
  finalizeWorkOrderFromOverviewRequest: creator<string>(fromOverviewRequest),

  // The answers of the customer picker.
  selectWorkOrderCustomer: creator<{ customer: CustomerReference }>(single('select-work-order-customer')),
  cancelSelectWorkOrderCustomer: creator(single('cancel-select-work-order-customer')),

  /** Changes the draft that is open. */
  updateDraftWorkOrder: requestActions<Change<PlainChanges>, void>({ domain, action: 'update-draft-work-order' }),
  /** Opens the document's screen, gives the service all that the editor showed, and finalizes the draft. */
  finalizeWorkOrder: requestActions<Finalize, void>({ domain, action: 'finalize-work-order' }),
  sendWorkOrder: requestActions<Send, void>({ domain, action: 'send-work-order' }),

  createWorkOrderFailure: creator(createFailure),
  showDraftWorkOrderSuccess: creator(showSuccess),
  showDraftWorkOrderFailure: creator(showFailure),
  finalizeWorkOrderFromOverviewFailure: creator<FinalizeBlocked>(fromOverviewFailure),
}

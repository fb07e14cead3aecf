import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { api } from '@/core/api/api'
import type { ById, Page } from '@/core/api/fields'
import { errorLines, objection } from '@/core/errors'
import { all, call, type Flow, put } from '@/core/kit/flow'
import { PAGE_SIZE } from '@/core/kit/pages'
import { onLoad, onRequest, perform } from '@/core/kit/onRequest'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { saveIncludedData } from '@/records/included/actions'
import { actionCreators as products } from '@/records/products/actions'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { isFinalized } from '@/records/workOrders/states'
import type { FetchWorkOrder, StoredWorkOrder } from '@/records/workOrders/types'

export type WorkOrderListFields = Omit<NonNullable<Parameters<typeof api.workOrders.list>[0]>, 'page'> & {
  page?: Partial<Page>
}

export function* watchWorkOrderRecords(): Flow {
  yield* onLoad(actionCreators.fetchWorkOrder, readWorkOrder)
  yield* onRequest(actionCreators.deleteDraftWorkOrder, handleDeleteDraftWorkOrder)
}

/** Stores the work order, and the records that come with it. */
export function* handleFetchWorkOrder(request: FetchWorkOrder): Flow<Result<{ workOrder: StoredWorkOrder }>> {
  const outcome = yield* perform(actionCreators.fetchWorkOrder, request, readWorkOrder(request))
  return 'error' in outcome ? outcome : { workOrder: outcome.value }
}

function* readWorkOrder({ id, include = [], includes }: FetchWorkOrder): Flow<StoredWorkOrder> {
  const { data, included } = yield* call(
    api.workOrders.info,
    { id, include: ['time.users', 'customer', ...include].join(','), includes },
    { version: '2019-07-03' },
  )
  const { user, contact, company, product, milestone, project } = included ?? {}
  if (product) yield* put(products.fetchProducts.success(product))
  yield* put(
    saveIncludedData({ users: user, contacts: contact, companies: company, milestones: milestone, projects: project }),
  )
  const known = new Set(product?.map((record) => record.id))
  return {
    ...data,
    project_id: milestone?.[0]?.project?.id,
    // A product that didn't come along is no longer in the library: its line is for this work order only.
    materials: (data.materials ?? []).map((line) =>
      line.product && known.has(line.product.id) ? line : { ...line, product: null },
    ),
  }
}

/** Stores one page of work orders with their customers and users, and gives it in the service's order. */
export function* handleFetchWorkOrders(
  params: WorkOrderListFields,
): Flow<Result<{ workOrders: readonly WorkOrder[] }>> {
  try {
    const page = { size: params.page?.size ?? PAGE_SIZE, number: params.page?.number ?? 1 }
    const { data: workOrders, included } = yield* call(api.workOrders.list, { ...params, page })
    if (included) {
      yield* put(saveIncludedData({ contacts: included.contact, companies: included.company, users: included.user }))
    }
    yield* put(actionCreators.fetchWorkOrdersSuccess({ workOrders, params }))
    return { workOrders }
  } catch (error) {
    return { error }
  }
}

function* handleDeleteDraftWorkOrder({ id }: ById): Flow<string> {
  try {
    const read = yield* handleFetchWorkOrder({ id })
    if ('error' in read) throw read.error
    if (isFinalized(read.workOrder)) throw objection('work_orders.already_finalised')
    yield* call(api.workOrders.delete, { id })
  } catch (error) {
    // Nobody stays to hear it: a meeting that takes its work orders along has closed by now.
    yield* put(toasts.showToast({ title: errorLines(error, 'alert.error_delete').join(' ') }))
    throw error
  }
  yield* put(track(EVENTS.WORK_ORDER.DELETED))
  return id
}

/** Every deletion runs to its own end, whatever becomes of the others. */
export function* handleDeleteLinkedWorkOrdersFlow({ payload: ids }: Request<readonly string[]>): Flow {
  yield* all(ids.map((id) => perform(actionCreators.deleteDraftWorkOrder, { id }, handleDeleteDraftWorkOrder({ id }))))
}

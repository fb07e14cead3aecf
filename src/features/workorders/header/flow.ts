import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { toList } from '@/core/kit/records'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft, type Edit } from '@/features/workorders/draft/changes'
import { selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/header/actions'
import { detectCustomerLocation, formatLocation, toShownLocation } from '@/features/workorders/header/location'
import { chooseMilestone } from '@/features/workorders/header/milestone'
import { selectDepartmentAddress } from '@/features/workorders/header/selectors'
import { translate } from '@/localisation/translate'
import { actionCreators as departments } from '@/records/departments/actions'
import { selectActiveDepartments } from '@/records/departments/selectors'
import { PROJECT_STATUS, actionCreators as projects } from '@/records/projects/actions'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'
import type { Address, CustomerReference, Identified } from '@/records/types/common'

export function* workOrderFeedFlowWatcher(): Flow {
  yield* onRequest(actionCreators.setTitle, handleSetTitle)
  yield* onRequest(actionCreators.updateCustomer, handleUpdateCustomer)
  yield* onRequest(actionCreators.updateLocation, handleUpdateLocation)
  yield* onRequest(actionCreators.updateDepartment, handleUpdateDepartment)
  yield* onRequest(actionCreators.updateProject, handleUpdateProject)
  yield* onRequest(actionCreators.updateMilestone, handleUpdateMilestone)
  // The list may come only when the editor has asked for it again.
  yield* onEvery(departments.fetchDepartments.success, prefillDepartmentFlow)
}

const handleSetTitle = (title: string): Flow =>
  changeDraft({ label: translate('work_orders.work_order_title'), apply: () => ({ title }), fields: () => ({ title }) })

const handleUpdateLocation = ({ address }: { address: Address }): Flow =>
  changeDraft({
    label: translate('work_orders.location'),
    apply: () => ({ location: toShownLocation(address) }),
    fields: () => ({ location: formatLocation(address) }),
  })

function* handleUpdateCustomer({ id, type }: CustomerReference): Flow {
  // Pickers hand over the whole record.
  const customer = { id, type }
  const isNew = (values: DraftValues) => values.customer?.id !== id || values.customer.type !== type
  const locatedAt = (location: Address | null): Edit => ({
    apply: (values) => ({
      customer,
      location: location && toShownLocation(location),
      project_id: isNew(values) ? null : values.project_id,
      milestone_id: isNew(values) ? null : values.milestone_id,
    }),
    fields: (_after, before) => ({
      customer,
      location,
      ...(isNew(before) && before.milestone_id && { milestone_id: null }),
    }),
  })
  yield* changeDraft({
    label: translate('work_orders.client'),
    ...locatedAt(null),
    *complete() {
      yield* fetchProjectsForCustomer(customer)
      return locatedAt(yield* detectCustomerLocation(customer))
    },
  })
}

/** They decide whether the editor offers a project. */
export const fetchProjectsForCustomer = (customer: CustomerReference): Flow =>
  put(projects.fetchProjects.request({ customer, status: PROJECT_STATUS.ACTIVE }))

function* handleUpdateDepartment({ id }: Identified): Flow {
  // Its address is where the way to the customer starts.
  yield* put(departments.fetchDepartment.request(id))
  const changes = { department_id: id }
  yield* changeDraft({ label: translate('invoices.department'), apply: () => changes, fields: () => changes })
}

/** An open draft without a department gets the first one that is active. */
export function* prefillDepartmentFlow(): Flow {
  const { workOrderId, department_id } = yield* select(selectWorkOrdersFeedState)
  const [first] = yield* select(selectActiveDepartments)
  if (workOrderId && !department_id && first) yield* put(actionCreators.updateDepartment.request(first))
}

/** The list of departments may have come without their addresses. */
export function* fetchDepartmentAddress(): Flow {
  const { department_id } = yield* select(selectWorkOrdersFeedState)
  if (department_id && !(yield* select(selectDepartmentAddress))) {
    yield* put(departments.fetchDepartment.request(department_id))
  }
}

/** The service knows a project only by its phase, so the phase of the former project never stays. */
function handleUpdateProject(project_id: string | null): Flow {
  const inPhase = (milestone_id: string | null): Edit => ({
    apply: () => ({ project_id, milestone_id }),
    fields: (_after, before) => (!project_id || milestone_id || before.milestone_id ? { milestone_id } : undefined),
  })
  return changeDraft({
    label: translate('timetracking.project'),
    ...inPhase(null),
    *complete() {
      if (!project_id) return inPhase(null)
      const result = yield* handleFetchMilestonesFlow({ payload: { project_id, status: MILESTONE_STATUS.OPEN } })
      // Without its phases the project would stand in the editor and not on the document.
      if ('error' in result) throw result.error
      return inPhase(chooseMilestone(toList(result.milestones))?.id ?? null)
    },
  })
}

const handleUpdateMilestone = (milestone_id: string | null): Flow =>
  changeDraft({
    label: translate('timetracking.project'),
    apply: () => ({ milestone_id }),
    fields: () => ({ milestone_id }),
  })

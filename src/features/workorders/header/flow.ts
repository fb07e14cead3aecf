import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { toList } from '@/core/kit/records'
import { onRequest } from '@/core/kit/onRequest'
import { changeDraft } from '@/features/workorders/draft/changes'
import { selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/header/actions'
import { detectCustomerLocation, toShownLocation } from '@/features/workorders/header/location'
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
  changeDraft({ label: translate('work_orders.work_order_title'), values: { title } })

const handleUpdateLocation = ({ address }: { address: Address }): Flow =>
  changeDraft({ label: translate('work_orders.location'), values: { location: toShownLocation(address) } })

function* handleUpdateCustomer({ id, type }: CustomerReference): Flow {
  // Pickers hand over the whole record.
  const customer = { id, type }
  const shown = yield* select(selectWorkOrdersFeedState)
  const isNew = shown.customer?.id !== id || shown.customer.type !== type
  const leavesProject = isNew && Boolean(shown.project_id ?? shown.milestone_id)
  yield* changeDraft({
    label: translate('work_orders.client'),
    values: { customer, location: null, ...(leavesProject && { project_id: null, milestone_id: null }) },
    lookUps: {
      *location() {
        yield* fetchProjectsForCustomer(customer)
        const address = yield* detectCustomerLocation(customer)
        return { location: address && toShownLocation(address) }
      },
    },
  })
}

/** They decide whether the editor offers a project. */
export const fetchProjectsForCustomer = (customer: CustomerReference): Flow =>
  put(projects.fetchProjects.request({ customer, status: PROJECT_STATUS.ACTIVE }))

function* handleUpdateDepartment({ id }: Identified): Flow {
  // Its address is where the way to the customer starts.
  yield* put(departments.fetchDepartment.request(id))
  yield* changeDraft({ label: translate('invoices.department'), values: { department_id: id } })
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
const handleUpdateProject = (project_id: string | null): Flow =>
  changeDraft({
    label: translate('timetracking.project'),
    values: { project_id, milestone_id: null },
    lookUps: {
      *milestone_id() {
        if (!project_id) return { milestone_id: null }
        const result = yield* handleFetchMilestonesFlow({ payload: { project_id, status: MILESTONE_STATUS.OPEN } })
        // Without its phases the project would stand in the editor and not on the document.
        if ('error' in result) throw result.error
        return { milestone_id: chooseMilestone(toList(result.milestones))?.id ?? null }
      },
    },
  })

function* handleUpdateMilestone(milestone_id: string | null): Flow {
  const { project_id } = yield* select(selectWorkOrdersFeedState)
  yield* changeDraft({ label: translate('timetracking.project'), values: { project_id, milestone_id } })
}

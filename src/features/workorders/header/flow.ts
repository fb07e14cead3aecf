import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { changeDraft } from '@/features/workorders/draft/changes'
import { selectCurrentWorkOrderId, selectValues } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/header/actions'
import { selectDepartmentAddress, selectDepartmentId, selectProjectId } from '@/features/workorders/header/selectors'
import { actionCreators as departments } from '@/records/departments/actions'
import { selectActiveDepartments } from '@/records/departments/selectors'
import { PROJECT_STATUS, actionCreators as projects } from '@/records/projects/actions'
import type { CustomerReference, Identified } from '@/records/types/common'

export function* workOrderFeedFlowWatcher(): Flow {
  yield* onRequest(actionCreators.setTitle, (title) => changeDraft({ title }))
  yield* onRequest(actionCreators.updateCustomer, handleUpdateCustomer)
  yield* onRequest(actionCreators.updateLocation, ({ address }) => changeDraft({ location: address }))
  yield* onRequest(actionCreators.updateDepartment, handleUpdateDepartment)
  yield* onRequest(actionCreators.updateProject, handleUpdateProject)
  yield* onRequest(actionCreators.updateMilestone, handleUpdateMilestone)
  // The list may come only when the editor has asked for it again.
  yield* onEvery(departments.fetchDepartments.success, prefillDepartmentFlow)
}

function* handleUpdateCustomer({ id, type }: CustomerReference): Flow {
  // Pickers hand over the whole record.
  const customer = { id, type }
  const { customer: former, phase } = yield* select(selectValues)
  const isNew = former?.id !== id || former.type !== type
  const leavesProject = isNew && Boolean(phase?.project_id ?? phase?.milestone_id)
  yield* fetchProjectsForCustomer(customer)
  yield* changeDraft({ customer, location: undefined, ...(leavesProject && { phase: noPhase }) })
}

const noPhase = { project_id: null, milestone_id: null }

/** They decide whether the editor offers a project. */
export const fetchProjectsForCustomer = (customer: CustomerReference): Flow =>
  put(projects.fetchProjects.request({ customer, status: PROJECT_STATUS.ACTIVE }))

function* handleUpdateDepartment({ id }: Identified): Flow {
  // Its address is where the way to the customer starts.
  yield* put(departments.fetchDepartment.request(id))
  yield* changeDraft({ department_id: id })
}

/** An open draft without a department gets the first one that is active. */
export function* prefillDepartmentFlow(): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  const [first] = yield* select(selectActiveDepartments)
  if (!id || !first || (yield* select(selectDepartmentId))) return
  yield* put(draft.fillIn({ id, values: { department_id: first.id } }))
  yield* put(actionCreators.updateDepartment.request(first))
}

/** The list of departments may have come without their addresses. */
export function* fetchDepartmentAddress(): Flow {
  const department_id = yield* select(selectDepartmentId)
  if (department_id && !(yield* select(selectDepartmentAddress))) {
    yield* put(departments.fetchDepartment.request(department_id))
  }
}

/** The phase of the former project never stays. */
const handleUpdateProject = (project_id: string | null): Flow =>
  changeDraft({ phase: project_id ? { project_id } : noPhase })

function* handleUpdateMilestone(milestone_id: string | null): Flow {
  const project_id = yield* select(selectProjectId)
  yield* changeDraft({ phase: { project_id, milestone_id } })
}

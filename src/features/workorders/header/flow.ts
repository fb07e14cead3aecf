/*
 * Turns the requests of the header into changes of the draft. Each handler returns just the fields
 * that change, worked out from the request and, where needed, from the current values. When a list
 * of departments arrives, the same path fills in a missing department, by sending the request that
 * the picker would send.
 */
import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onChange } from '@/features/workorders/draft/changes'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/header/actions'
import { selectDepartmentId } from '@/features/workorders/header/selectors'
import { actionCreators as departments } from '@/records/departments/actions'
import { selectActiveDepartments } from '@/records/departments/selectors'
import type { CustomerReference } from '@/records/types/common'

export function* workOrderFeedFlowWatcher(): Flow {
  yield* onChange(actionCreators.setTitle, ({ title }) => ({ title }))
  yield* onChange(actionCreators.updateCustomer, changeCustomer)
  yield* onChange(actionCreators.updateLocation, ({ address }) => ({ location: address }))
  yield* onChange(actionCreators.updateDepartment, ({ id }) => ({ department_id: id }))
  // The phase of the former project never stays.
  yield* onChange(actionCreators.updateProject, ({ project_id }) => ({ phase: project_id ? { project_id } : noPhase }))
  // The project is copied from the draft, because the phase is replaced as a whole: from "p" with
  // "m", choosing "n" gives "p" with "n".
  yield* onChange(actionCreators.updateMilestone, ({ milestone_id }, { phase }) => ({
    phase: { project_id: phase?.project_id, milestone_id },
  }))
  // The list may come only when the editor has asked for it again.
  yield* onEvery(departments.fetchDepartments.success, prefillDepartmentFlow)
}

const noPhase = { project_id: null, milestone_id: null }

/** Pickers hand over the whole record. */
function changeCustomer({ id, type }: CustomerReference, { customer: former, phase }: DraftValues): DraftValues {
  // Type and id both count, so going from company 7 to contact 7 is a change of customer.
  const isNew = former?.id !== id || former.type !== type
  const leavesProject = isNew && Boolean(phase?.project_id ?? phase?.milestone_id)
  // The former location goes at once, so that it never stands beside the new customer; what the
  // look-up finds takes its place later. The phase is left out, not set to undefined, when there
  // is nothing to clear, and so stays untouched.
  return { customer: { id, type }, location: undefined, ...(leavesProject && { phase: noPhase }) }
}

/** An open draft without a department gets the first one that is active. */
export function* prefillDepartmentFlow(): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  const [first] = yield* select(selectActiveDepartments)
  // Stops when no work order is open, when no department is active, or when one has been chosen
  // already, which must not be overwritten.
  if (!id || !first || (yield* select(selectDepartmentId))) return
  yield* put(actionCreators.updateDepartment.request(first))
}

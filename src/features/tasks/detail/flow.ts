import { ApiError } from '@/core/api/error'
import { mapEntityTypes } from '@/core/kit/entityTypes'
import { type Flow, put, select } from '@/core/kit/flow'
import { onLoad, onRequest } from '@/core/kit/onRequest'
import { type Failed, isFailed, type Result } from '@/core/kit/result'
import { actionCreators as userActions } from '@/core/users/actions'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { actionCreators } from '@/features/tasks/detail/actions'
import { actionCreators as companyActions } from '@/records/companies/actions'
import { actionCreators as contactActions } from '@/records/contacts/actions'
import { actionCreators as dealActions } from '@/records/deals/actions'
import { handleFetchCalendarEventList } from '@/records/events/flow'
import { handleFetchProjectFlow } from '@/records/projects/flow'
import { actionCreators as milestoneActions } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'
import { handleCompleteTask, handleFetchTaskInfo, handleReopenTask } from '@/records/tasks/flow'
import { fetchTimeOnSubject } from '@/records/timeRecords/flow'
import type { Identified } from '@/records/types/common'

export function* watchTaskDetail(): Flow {
  yield* onLoad(actionCreators.fetchTaskDetail, handleFetchTaskDetail)
  yield* onRequest(actionCreators.completeTaskDetail, ({ id }) => changeTask(id, handleCompleteTask({ id })))
  yield* onRequest(actionCreators.reopenTaskDetail, ({ id }) => changeTask(id, handleReopenTask({ id })))
}

/** Runs a change and, when the service has taken it, has the task loaded again. */
export function* changeTask(id: string, change: Flow<object>): Flow<void | Failed> {
  const result = yield* change
  if (isFailed(result)) return result
  yield* put(actionCreators.fetchTaskDetail.request({ id }))
}

/** Once the task is there, each of its parts is asked whatever became of the others; the first failure is told. */
function* handleFetchTaskDetail({ id }: Identified): Flow<void | Failed> {
  const info = yield* handleFetchTaskInfo({ id, include: 'assignee,customer,deal,milestone' })
  if ('error' in info) return info
  const { users, contacts, companies, deals, milestones } = info
  if (users.length > 0) yield* put(userActions.fetchUsers.success(users))
  if (contacts.length > 0) yield* put(contactActions.fetchContacts.success(contacts))
  if (companies.length > 0) yield* put(companyActions.fetchCompanies.success(companies))
  if (deals.length > 0) yield* put(dealActions.fetchDeals.success(mapEntityTypes(deals, 'deal')))
  if (milestones.length > 0)
    yield* put(milestoneActions.fetchMilestones.success(mapEntityTypes(milestones, 'milestone')))

  const projectId = milestones[0]?.project?.id
  const project = projectId && (yield* fetchProjectWithMilestones(projectId))
  const slots = yield* handleFetchCalendarEventList({ filter: { task_id: id } })
  const time = yield* fetchTimeOnSubject({ type: 'todo', id })
  const isTimeShown = yield* select(hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.TIME_TRACKING))
  const results: unknown[] = [project, slots, isTimeShown && time]
  return results.find(isFailed)
}

function* fetchProjectWithMilestones(id: string): Flow<Result<object>> {
  const project = yield* handleFetchProjectFlow({ payload: id })
  const result = isFailed(project) ? project : yield* handleFetchMilestonesFlow({ payload: { project_id: id } })
  // People work on tasks of projects that they may not see. No "Retry" would change that.
  return isFailed(result) && result.error instanceof ApiError && result.error.status === 403 ? {} : result
}

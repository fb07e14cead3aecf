/*
 * Runs the requests of the task's detail screen: four loads, and the changes to done and back.
 * What the task's reply brings along is passed on to the stores of users, contacts, companies,
 * deals and milestones, from where the screen picks it up. The handlers hand a failure back as
 * their result, so each step has to check for it before the next one goes on. Completing reads the
 * task again; reopening first reads it afresh to know what to ask the user.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { isForbidden } from '@/core/api/error'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { mapEntityTypes } from '@/core/kit/entityTypes'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { ask, onLoad, onRequest } from '@/core/kit/onRequest'
import { Interrupted } from '@/core/kit/requests'
import { type Failed, isFailed } from '@/core/kit/result'
import { actionCreators as userActions } from '@/core/users/actions'
import { actionCreators } from '@/features/tasks/detail/actions'
import { confirmReopening } from '@/features/tasks/detail/reopening'
import { countViewChanges } from '@/platform/doublePress'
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
  yield* onLoad(actionCreators.fetchTaskProject, fetchProjectWithMilestones)
  yield* onLoad(actionCreators.fetchTaskSlots, fetchSlots)
  yield* onLoad(actionCreators.fetchTaskTime, fetchTime)
  yield* onRequest(actionCreators.completeTaskDetail, completeTask)
  yield* onRequest(actionCreators.reopenTaskDetail, reopenTask)
}

/**
 * A failed completion ends here, without the reload.
 */
function* completeTask({ id }: Identified): Flow<void | Failed> {
  const result = yield* handleCompleteTask({ id })
  if (isFailed(result)) return result
  // Waited for, so that "Continue" doesn't lead back to a task that is still to be done.
  yield* ask(actionCreators.fetchTaskDetail, { id })
}

/**
 * Shared by the load and the reopening, so that both get the linked records in the same reply;
 * reopening needs the milestone from it.
 */
const fetchTaskWithAll = (id: string) => handleFetchTaskInfo({ id, include: 'assignee,customer,deal,milestone' })

/** The task's screen reads it again: it stays in front, and tells when that fails. */
function* reopenTask({ id }: Identified): Flow<void | Failed> {
  // Has to be taken before the first wait. Taken after the reads, it would already include a
  // change of view made meanwhile, and the question could appear over another screen.
  const view = countViewChanges()
  const info = yield* fetchTaskWithAll(id)
  if (isFailed(info)) return info
  // Somebody else may have reopened the task since it was shown. Then there is nothing to ask or
  // change, and the request ends without a failure.
  if (!info.task.completed) return
  const [milestone] = info.milestones
  // A project that can't be had is no reason to leave the task done.
  const read = milestone && (yield* handleFetchProjectFlow({ payload: milestone.project.id }))
  // Stays undefined when there is no milestone or the project couldn't be read. Only the milestone
  // then decides: a closed one still brings up the question, an open one doesn't.
  const project = read && 'project' in read ? read.project : undefined
  const callsThemPhases = yield* select(selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.MILESTONE_TO_PHASE))
  // False stands for a cancel as well as for a changed view. Throwing ends the flow before the
  // tracking and the reopening, and keeps this apart from a failure that is returned.
  if (!(yield* call(confirmReopening, { project, milestone }, callsThemPhases, view))) throw new Interrupted()
  yield* put(track(EVENTS.TASK.RE_OPENED, SOURCES.TASK.DETAIL))
  const result = yield* handleReopenTask({ id })
  if (isFailed(result)) return result
}

function* handleFetchTaskDetail({ id }: Identified): Flow<void | Failed> {
  const info = yield* fetchTaskWithAll(id)
  if ('error' in info) return info
  const { users, contacts, companies, deals, milestones } = info
  // Kinds of which the reply has none are skipped, so no success action goes out with an empty
  // list.
  if (users.length > 0) yield* put(userActions.fetchUsers.success(users))
  if (contacts.length > 0) yield* put(contactActions.fetchContacts.success(contacts))
  if (companies.length > 0) yield* put(companyActions.fetchCompanies.success(companies))
  if (deals.length > 0) yield* put(dealActions.fetchDeals.success(mapEntityTypes(deals, 'deal')))
  if (milestones.length > 0)
    yield* put(milestoneActions.fetchMilestones.success(mapEntityTypes(milestones, 'milestone')))
}

/**
 * The milestones are asked only once the project has been read. If either is forbidden, the flow
 * ends like a success, without a project to show; any other failure is returned.
 */
function* fetchProjectWithMilestones({ id }: Identified): Flow<void | Failed> {
  const project = yield* handleFetchProjectFlow({ payload: id })
  const result = isFailed(project) ? project : yield* handleFetchMilestonesFlow({ payload: { project_id: id } })
  // People work on tasks of projects that they may not see. No "Retry" would change that.
  if (isFailed(result) && !isForbidden(result.error)) return result
}

/**
 * Hands back only a failure; the slots themselves are not part of the result.
 */
function* fetchSlots({ id }: Identified): Flow<void | Failed> {
  const slots = yield* handleFetchCalendarEventList({ filter: { task_id: id } })
  if (isFailed(slots)) return slots
}

function* fetchTime({ id }: Identified): Flow<void | Failed> {
  const time = yield* fetchTimeOnSubject({ type: 'todo', id })
  if (isFailed(time)) return time
}

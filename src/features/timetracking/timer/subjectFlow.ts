/*
 * Fetches a subject and then the records above it, each step taking the id for the next from the
 * answer before, so the order can't be changed. The milestone and project steps hand back the
 * customer they reached, which spares a task a second fetch of the same one. A failed fetch throws
 * and so ends the whole chain.
 */
import { type Flow, put } from '@/core/kit/flow'
import { isFailed, type Result } from '@/core/kit/result'
import { handleFetchCompaniesList } from '@/records/companies/flow'
import { handleFetchContactList } from '@/records/contacts/flow'
import { handleFetchProjectFlow } from '@/records/projects/flow'
import { actionCreators as milestones } from '@/records/projects/milestones/actions'
import { handleFetchMilestonesFlow } from '@/records/projects/milestones/flow'
import { handleFetchTaskInfo } from '@/records/tasks/flow'
import type { CustomerReference, Reference } from '@/records/types/common'

/** Loads a subject and what it belongs to: task, milestone, project, customer. A missing link ends the chain quietly. */
export function* fetchSubjectFlow({ subject: { type, id } }: { subject: Reference }): Flow {
  // A contact or company is a customer itself, so its chain is one fetch long.
  if (type === 'todo') yield* prefillTodoFlow(id)
  else if (type === 'milestone') yield* prefillMilestoneFlow(id)
  else if (type === 'contact' || type === 'company') yield* prefillCustomerFlow({ type, id })
}

/**
 * Turns a failed result into an exception, so that callers can read the answer straight away. The
 * message names the step; the result's own error isn't passed on.
 */
function need<T extends object>(result: Result<T>, what: string): T {
  if (isFailed(result)) throw new Error(`Something went wrong with ${what} fetch`)
  return result
}

function* prefillTodoFlow(id: string): Flow {
  const { task } = need(yield* handleFetchTaskInfo({ id }), 'the todo')
  const { milestone, project, customer } = task
  // The milestone goes before the project because it leads to a project itself. If contact 7 is on
  // the task and was reached above, nothing more is fetched; company 7 would be, as the type
  // counts too.
  const above = milestone
    ? yield* prefillMilestoneFlow(milestone.id)
    : project && (yield* prefillProjectFlow(project.id))
  // A task may be for another customer than its project.
  if (customer && (customer.id !== above?.id || customer.type !== above.type)) yield* prefillCustomerFlow(customer)
}

/** These two give the customer that they came to. */
function* prefillMilestoneFlow(id: string): Flow<CustomerReference | null | undefined> {
  const found = need(yield* handleFetchMilestonesFlow({ payload: { ids: [id] } }), 'the milestone')
  const project = found.milestones.get(id)?.project
  if (!project) return undefined
  const customer = yield* prefillProjectFlow(project.id)
  // Asks for the milestones of the whole project, without waiting here for the answer.
  yield* put(milestones.fetchMilestones.request({ project_id: project.id }))
  return customer
}

function* prefillProjectFlow(id: string): Flow<CustomerReference | null | undefined> {
  const { project } = need(yield* handleFetchProjectFlow({ payload: id }), 'fetching the projects')
  if (project.customer) yield* prefillCustomerFlow(project.customer)
  return project.customer
}

function* prefillCustomerFlow({ type, id }: CustomerReference): Flow {
  const request = { payload: { filter: { ids: [id] } } }
  if (type === 'contact') need(yield* handleFetchContactList(request), 'the contact')
  else need(yield* handleFetchCompaniesList(request), 'the company')
}

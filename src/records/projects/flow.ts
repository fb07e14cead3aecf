/*
 * Fetches projects, as a list or one by id, and puts what comes into the store. The handlers
 * dispatch the success or failure themselves and also return the outcome, so another flow can run
 * them directly and go on with the result. The watcher runs the same handlers for dispatched
 * requests.
 */
import { api } from '@/core/api/api'
import { bodyOf } from '@/core/api/error'
import { normalize } from '@/core/api/plugins'
import { call, type Flow, put } from '@/core/kit/flow'
import { onOwnRequest } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Request, Result } from '@/core/kit/result'
import { saveIncludedData } from '@/records/included/actions'
import { actionCreators, type FetchProjects } from '@/records/projects/actions'
import type { Company, Contact } from '@/records/types/people'
import type { Project } from '@/records/types/projects'

interface FetchedProjects {
  projects: ReadonlyMap<string, Project>
  contacts?: ReadonlyMap<string, Contact>
  companies?: ReadonlyMap<string, Company>
}

export function* watchProjects(): Flow {
  // By the time the handler returns it has already put its success or failure. What is passed on
  // here is the error result as it is, or else the bare projects without their customers.
  yield* onOwnRequest(actionCreators.fetchProjects, function* (payload) {
    const result = yield* handleFetchProjectsFlow({ payload })
    return 'error' in result ? result : result.projects
  })
  yield* onOwnRequest(actionCreators.fetchProject, function* (payload) {
    const result = yield* handleFetchProjectFlow({ payload })
    return 'error' in result ? result : result.project
  })
}

/** Stores the projects with their customers, and with their milestones when those are included. */
export function* handleFetchProjectsFlow({
  payload,
}: Partial<Request<FetchProjects | void>>): Flow<Result<FetchedProjects>> {
  try {
    const { projects = new Map(), ...included } = yield* call(api.projects.list, listFields(payload ?? {}), {
      plugins: { response: [normalize] },
    })
    const { contacts, companies, milestones } = included
    yield* put(actionCreators.fetchProjects.success(projects))
    // The projects go first, then all that came with them in one action. Milestones leave this
    // flow only this way, since the return value has none.
    if (contacts || companies || milestones) yield* put(saveIncludedData({ contacts, companies, milestones }))
    return { projects, contacts, companies }
  } catch (error) {
    // The action carries the body of the error, the caller gets the error itself.
    yield* put(actionCreators.fetchProjects.failure(bodyOf(error)))
    return { error }
  }
}

/**
 * Without a `filter` no term is sent, while an empty one sends ''. A page is filled in where it
 * lacks something: `{ page: { number: 3 }, include: 'milestones' }` asks for page 3 with PAGE_SIZE
 * projects and includes 'customer,milestones'.
 */
const listFields = ({ customer, status, filter, page, include, includes }: FetchProjects) =>
  ({
    filter: {
      // Callers hand over the customer's whole record.
      ...(customer && { customer: { id: customer.id, type: customer.type } }),
      ...(filter && { term: filter.term ?? '' }),
      status,
    },
    ...(page && { page: { size: page.size ?? PAGE_SIZE, number: page.number ?? 1 } }),
    include: include ? (`customer,${include}` as const) : 'customer',
    includes,
  }) as const

export function* handleFetchProjectFlow({ payload: id }: Request<string>): Flow<Result<{ project: Project }>> {
  try {
    const { data: project } = yield* call(api.projects.info, { id })
    yield* put(actionCreators.fetchProject.success(project))
    return { project }
  } catch (error) {
    yield* put(actionCreators.fetchProject.failure(bodyOf(error)))
    return { error }
  }
}

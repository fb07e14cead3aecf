/*
 * Answers the search actions of the pickers. Each watcher binds an action to a handler, and a
 * handler fetches one page through the flow of its record kind, then returns the ids in the order
 * received, or the failure as it came. The handlers here return only ids and put nothing in the
 * store themselves; `onPageRequest` takes it from there.
 */
import { type Flow, select } from '@/core/kit/flow'
import { ask, onPageRequest } from '@/core/kit/onRequest'
import type { ListRequest } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toIds } from '@/core/kit/records'
import type { Failed } from '@/core/kit/result'
import { actionCreators as users } from '@/core/users/actions'
import { selectCurrentUserId } from '@/core/users/selectors'
import {
  attendeeSelect,
  customerSelect,
  type DealsRequest,
  projectAndMilestoneSelect,
  projectOrDealSelect,
  projectSelect,
  type ProjectsRequest,
  taskSelect,
  type TasksRequest,
} from '@/pickers/search/actions'
import { fetchCompanyIds } from '@/records/companies/flow'
import { fetchContactIds } from '@/records/contacts/flow'
import { handleFetchDealsFlow } from '@/records/deals/flow'
import { type FetchProjects, PROJECT_STATUS } from '@/records/projects/actions'
import { handleFetchProjectsFlow } from '@/records/projects/flow'
import { handleFetchTaskList } from '@/records/tasks/flow'

/**
 * The second `yield*` starts when the first has returned, so `onPageRequest` must not block, or
 * companies would never be listened for.
 */
export function* watchCustomerSelectFlow(): Flow {
  yield* onPageRequest(customerSelect.searchContacts, fetchContactIds)
  yield* onPageRequest(customerSelect.searchCompanies, fetchCompanyIds)
}

export function* watchProjectOrDealSelectFlow(): Flow {
  yield* onPageRequest(projectOrDealSelect.searchDeals, handleSearchDeals)
  yield* onPageRequest(projectOrDealSelect.searchProjects, handleSearchProjects)
}

export function* watchProjectSelectFlow(): Flow {
  yield* onPageRequest(projectSelect.searchProjects, handleSearchProjects)
}

export function* watchProjectAndMilestoneSelectFlow(): Flow {
  yield* onPageRequest(projectAndMilestoneSelect.searchProjectsAndMilestones, handleSearchProjectsAndMilestones)
}

export function* watchTaskSelectFlow(): Flow {
  yield* onPageRequest(taskSelect.searchTasks, handleSearchTasks)
}

export function* watchAttendeeSelectFlow(): Flow {
  yield* onPageRequest(attendeeSelect.searchContacts, fetchContactIds)
  yield* onPageRequest(attendeeSelect.searchUsers, handleSearchUsers)
}

/**
 * Handlers tell the two outcomes apart by the key `error`, so a failure has to carry it and a page
 * must not.
 */
type Page = Flow<readonly string[] | Failed>

function* handleSearchDeals(payload: DealsRequest): Page {
  const result = yield* handleFetchDealsFlow({ payload })
  return 'error' in result ? result : toIds(result.deals)
}

function* handleSearchProjects(payload: FetchProjects): Page {
  const result = yield* handleFetchProjectsFlow({ payload })
  return 'error' in result ? result : toIds(result.projects)
}

/**
 * The fixed fields come after the spread and win: a request with status 'done' still goes out as
 * active.
 */
const handleSearchProjectsAndMilestones = (request: ProjectsRequest): Page =>
  handleSearchProjects({ ...request, status: PROJECT_STATUS.ACTIVE, include: 'milestones', includes: 'milestones' })

/** Only the user's own tasks can be picked. */
function* handleSearchTasks({ page, include, filter }: TasksRequest): Page {
  // Read at each request, so a search after a change of user takes the new id.
  const user_id = yield* select(selectCurrentUserId)
  // A page of `{ number: 2 }` gets `PAGE_SIZE` as its size, while a size in the request wins.
  // Without a page none is made up. `user_id` stands last, so the filter can't replace it.
  const result = yield* handleFetchTaskList({
    page: page && { size: PAGE_SIZE, ...page },
    include,
    filter: { ...filter, user_id },
  })
  return 'error' in result ? result : toIds(result.tasks)
}

function* handleSearchUsers(request: ListRequest): Page {
  // Colleagues are fetched through the shared `fetchUsers` action, which others dispatch too, so
  // `ask` has to return the outcome of this very request.
  const outcome = yield* ask(users.fetchUsers, request)
  return 'error' in outcome ? outcome : toIds(outcome.value)
}

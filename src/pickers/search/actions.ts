/*
 * Defines the requests with which the pickers search the service, and the actions that carry them.
 * The flow answers these actions, the slice keeps their pages, and the selectors tie each group to
 * its list in the store. The pair of domain and action names tells the groups apart.
 */
import { listActions, type ListRequest } from '@/core/kit/pagedList'
import type { FetchProjects } from '@/records/projects/actions'
import type { CustomerReference } from '@/records/types/common'

export type ProjectsRequest = ListRequest & Pick<FetchProjects, 'customer' | 'status'>

export type DealsRequest = ListRequest<{ readonly customer?: CustomerReference }>

/**
 * `include` has a single permitted text, so a request names all three relations or none.
 */
export interface TasksRequest extends ListRequest<{
  readonly completed?: boolean
  readonly milestone_id?: string
  readonly customer?: CustomerReference
}> {
  readonly include?: 'milestone,customer,project'
}

// One group for each picker. Successes carry the ids of a page, in the service's order.

export const customerSelect = {
  searchContacts: listActions({ domain: 'customer', action: 'contact-select-search' }),
  searchCompanies: listActions({ domain: 'customer', action: 'company-select-search' }),
}

/**
 * The project search has the same action name as the one in `projectSelect`. Only the domain
 * differs, so neither picker's pages land in the other's list.
 */
export const projectOrDealSelect = {
  searchDeals: listActions<DealsRequest>({ domain: 'project-or-deal', action: 'deal-select-search' }),
  searchProjects: listActions<ProjectsRequest>({ domain: 'project-or-deal', action: 'project-select-search' }),
}

export const projectSelect = {
  searchProjects: listActions<ProjectsRequest>({ domain: 'project', action: 'project-select-search' }),
}

export const projectAndMilestoneSelect = {
  searchProjectsAndMilestones: listActions<ProjectsRequest>({
    domain: 'project',
    action: 'project-and-milestone-select-search',
  }),
}

export const taskSelect = {
  searchTasks: listActions<TasksRequest>({ domain: 'task', action: 'task-select-search' }),
}

export const attendeeSelect = {
  searchContacts: listActions({ domain: 'attendee', action: 'contact-select-search' }),
  searchUsers: listActions({ domain: 'attendee', action: 'user-select-search' }),
}

/*
 * Turns the pages of ids in the store into what the pickers show. `listOf` joins an action, the
 * place of its pages in the state and a map of records into one source; the exported lists are
 * such sources, some with their rows enriched or replaced by sections. Since rows are derived from
 * ids and records together, a changed record shows without a new search. The last selector stands
 * apart and finds the caption of a task.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { ListActions, ListRequest, PagedList } from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RecordsById } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { selectById as selectUsersById } from '@/core/users/selectors'
import type { ProjectMilestone } from '@/pickers/params'
import {
  attendeeSelect,
  customerSelect,
  projectAndMilestoneSelect,
  projectOrDealSelect,
  projectSelect,
  taskSelect,
} from '@/pickers/search/actions'
import type { SelectSection } from '@/pickers/types'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { selectById as selectDealsById } from '@/records/deals/selectors'
import { MILESTONE_STATUS } from '@/records/projects/milestones/actions'
import { selectById as selectMilestonesById, selectByProjectId } from '@/records/projects/milestones/selectors'
import { selectById as selectProjectsById } from '@/records/projects/selectors'
import { selectById as selectTasksById } from '@/records/tasks/selectors'
import type { Project } from '@/records/types/projects'

/** A list for `usePickerList`. Its rows are in the service's order; an id without a record is left out. */
function listOf<Q extends ListRequest, R>(
  actions: ListActions<Q>,
  selectList: (state: RootState) => PagedList<readonly string[], Q>,
  selectById: (state: RootState) => RecordsById<R>,
) {
  // `selectList` must point at the list that the reducer for the same `actions` fills, or requests
  // and rows would belong to different pickers.
  const list = pagedIdsSelectors(selectList)
  return { ...list, actions, selectRows: createListSelector([selectById, list.selectIds], pickRecords<R>) }
}

export const customerLists = {
  contacts: listOf(customerSelect.searchContacts, (state) => state.customerSelect.contacts, selectContactsById),
  companies: listOf(customerSelect.searchCompanies, (state) => state.customerSelect.companies, selectCompaniesById),
}

export const attendeeLists = {
  contacts: listOf(attendeeSelect.searchContacts, (state) => state.attendeeSelect.contacts, selectContactsById),
  users: listOf(attendeeSelect.searchUsers, (state) => state.attendeeSelect.users, selectUsersById),
}

export const taskList = listOf(taskSelect.searchTasks, (state) => state.taskSelect, selectTasksById)

/** Whoever gets one of two kinds must be able to tell which. */
const tagged = <R, Kind extends string>(selectRows: (state: RootState) => readonly R[], type: Kind) =>
  createSelector([selectRows], (rows) => rows.map((row) => ({ ...row, type })))

/**
 * Kept apart from the export because `tagged` needs the plain `selectRows` to build on.
 */
const deals = listOf(projectOrDealSelect.searchDeals, (state) => state.projectOrDealSelect.deals, selectDealsById)
const projectsBesideDeals = listOf(
  projectOrDealSelect.searchProjects,
  (state) => state.projectOrDealSelect.projects,
  selectProjectsById,
)

/**
 * The tagged `selectRows` comes after the spread and so replaces the plain one. The copies it
 * makes are memoised and stay the same objects until the rows change.
 */
export const projectOrDealLists = {
  deals: { ...deals, selectRows: tagged(deals.selectRows, 'deal') },
  projects: { ...projectsBesideDeals, selectRows: tagged(projectsBesideDeals.selectRows, 'project') },
}

/**
 * The result is itself a function, replaced only when the contacts or the companies change, so
 * selectors that take it as an input recompute just then. A customer `{ type: 'company', id:
 * 'acme' }` is looked up among the companies, any other type among the contacts, and a project
 * without a customer gets an empty text.
 */
const selectCustomerNameOf = createSelector(
  [selectContactsById, selectCompaniesById],
  (contacts, companies) =>
    ({ customer }: Project) =>
      customer
        ? getEntityName(customer.type === 'company' ? companies.get(customer.id) : contacts.get(customer.id))
        : '',
)

const projects = listOf(projectSelect.searchProjects, (state) => state.projectSelect, selectProjectsById)

/**
 * The name is added to a copy, so the project in the store stays as it was.
 */
export const projectList = {
  ...projects,
  selectRows: createSelector([projects.selectRows, selectCustomerNameOf], (rows, customerNameOf) =>
    rows.map((project) => ({ ...project, customerName: customerNameOf(project) })),
  ),
}

/**
 * `selectRows` is taken out here so that the exported list offers sections in its place.
 */
const { selectRows: selectProjectsWithMilestones, ...projectsWithMilestones } = listOf(
  projectAndMilestoneSelect.searchProjectsAndMilestones,
  (state) => state.projectAndMilestoneSelect,
  selectProjectsById,
)

/** Days sort as their texts do. A milestone without one comes last. */
const byDueDay = (one: ProjectMilestone, other: ProjectMilestone) =>
  (one.due_on || '9999').localeCompare(other.due_on || '9999')

/** A section for each project, also for one without an open milestone. */
const selectProjectsAndMilestones = createSelector(
  [selectProjectsWithMilestones, selectCustomerNameOf, selectByProjectId, selectMilestonesById],
  (rows, customerNameOf, idsByProject, milestones) =>
    rows.map((project): SelectSection<ProjectMilestone> => ({
      key: project.id,
      title: [customerNameOf(project), project.title].filter(Boolean).join(': '),
      data: pickRecords(milestones, idsByProject.get(project.id) ?? [])
        .filter(({ status }) => status === MILESTONE_STATUS.OPEN)
        .map((milestone) => ({ ...milestone, customer: project.customer }))
        .sort(byDueDay),
    })),
)

/**
 * A project 'Shed' of customer 'Acme' is headed 'Acme: Shed', or just 'Shed' when the customer's
 * name is empty. Open milestones due 2020-11-01, on no day and 2020-02-01 come out as February,
 * November, then the one without a day. The sort works in place, but on the new array from `map`,
 * so no stored list is reordered.
 */
export const projectAndMilestoneList = { ...projectsWithMilestones, selectSections: selectProjectsAndMilestones }

/** What a task belongs to. Its closest link decides, also when that record isn't loaded. */
export const metaDataForTaskSelectorFactory = (taskId: string | undefined) => (state: RootState) => {
  // No id and an unknown id both give undefined, which passes every test below and reaches the
  // customer lookup without a customer.
  const task = taskId ? selectTasksById(state).get(taskId) : undefined
  // With a milestone that isn't loaded and a project that is, the result is undefined, not the
  // project's title.
  if (task?.milestone?.id) return selectMilestonesById(state).get(task.milestone.id)?.name
  if (task?.deal?.id) return selectDealsById(state).get(task.deal.id)?.title
  if (task?.project?.id) return selectProjectsById(state).get(task.project.id)?.title
  return getEntityName(customerByIdAndTypeSelectorFactory(task?.customer)(state))
}

/*
 * Reads projects from the store by id, by customer or by way of a milestone. A customer's list
 * starts from the ids filed under that customer, turns them into records, and is then narrowed by
 * status and by the search text. That text is shared state, so it narrows the lists of all
 * customers alike.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { selectById as selectMilestonesById } from '@/records/projects/milestones/selectors'
import type { Milestone, Project } from '@/records/types/projects'

const selectProjectsState = (state: RootState) => state.projects

export const selectById = (state: RootState) => selectProjectsState(state).get('byId')
export const selectByCustomerId = (state: RootState) => selectProjectsState(state).get('byCustomerId')
export const selectErrors = (state: RootState) => selectProjectsState(state).get('errors')
const selectSearchText = (state: RootState) => selectProjectsState(state).get('searchText')

/**
 * Ignores case, takes a missing title as empty, and gives back the same array when there is no
 * text to look for.
 */
const withTitle = (projects: readonly Project[], searchText: string) => {
  const text = searchText.toLowerCase()
  return text ? projects.filter(({ title }) => (title ?? '').toLowerCase().includes(text)) : projects
}

/** A customer's projects, of one status or of all. */
export const projectsByCustomerIdSelectorFactory = (customerId: string, status?: Project['status']) =>
  createListSelector(
    [(state: RootState) => selectByCustomerId(state).get(customerId), selectById, selectSearchText],
    (ids = [], byId, searchText) => {
      const projects = pickRecords(byId, ids)
      return withTitle(status ? projects.filter((project) => project.status === status) : projects, searchText)
    },
  )

/**
 * Accepts a missing id, so that an optional reference can be passed unchecked.
 */
export const projectByIdSelectorFactory = (id: string | null | undefined) => (state: RootState) =>
  id ? selectById(state).get(id) : undefined

export const projectByMilestoneIdSelectorFactory = (milestoneId: string) => (state: RootState) => {
  // Milestones may come without their project, whatever the type promises.
  const milestone: Partial<Milestone> | undefined = selectMilestonesById(state).get(milestoneId)
  // Undefined when the milestone isn't stored, has no project, or points to a project that isn't
  // stored.
  return milestone?.project && selectById(state).get(milestone.project.id)
}

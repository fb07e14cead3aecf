/*
 * Keeps the projects by id, an index of their ids by customer, the progress of fetching and the
 * search text. Lists, single projects and projects stored directly all pass through one function,
 * which renews the records and the index in the same step. A request clears the last error, and
 * success or failure ends the fetching.
 */
import { fileUnderOwners, type IdsByOwner, noOwners } from '@/core/kit/owners'
import { type Collection, mergeRecordsDeeply, noRecords, type RecordsById, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { actionCreators } from '@/records/projects/actions'
import type { Project } from '@/records/types/projects'

export interface ProjectsState {
  isFetching: boolean
  byId: RecordsById<Project>
  /**
   * Follows from the customers in `byId`, so a change to one must go with a change to the other.
   */
  byCustomerId: IdsByOwner
  /** The body of the last refusal. */
  errors: unknown
  /** What the titles of the listed projects must hold. */
  searchText: string
}

function store(state: Slice<ProjectsState>, projects: Collection<Project>) {
  const before = state.get('byId')
  // Both versions are handed on for the filing: a move from `ann` to `bo` shows only when the old
  // and the new record are compared.
  const after = mergeRecordsDeeply(before, projects)
  const ownerOf = (project: Project) => project.customer?.id
  return patch(state, {
    byId: after,
    byCustomerId: fileUnderOwners(state.get('byCustomerId'), { before, after, ids: toIds(projects), ownerOf }),
  })
}

export const projectsReducer = createReducer(
  slice<ProjectsState>({
    isFetching: false,
    byId: noRecords(),
    byCustomerId: noOwners(),
    errors: null,
    searchText: '',
  }),
  on([actionCreators.fetchProjects.request, actionCreators.fetchProject.request], (state) =>
    patch(state, { isFetching: true, errors: null }),
  ),
  on(actionCreators.fetchProjects.success, (state, projects) => patch(store(state, projects), { isFetching: false })),
  on(actionCreators.fetchProject.success, (state, project) => patch(store(state, [project]), { isFetching: false })),
  on([actionCreators.fetchProjects.failure, actionCreators.fetchProject.failure], (state, errors = null) =>
    patch(state, { isFetching: false, errors }),
  ),
  on(actionCreators.updateSearchText, (state, searchText) => patch(state, { searchText })),
  on(actionCreators.storeProjects, store),
)

import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import type { CustomerReference } from '@/records/types/common'
import type { Project } from '@/records/types/projects'

export const PROJECT_STATUS = { ACTIVE: 'active', ON_HOLD: 'on_hold', DONE: 'done', CANCELLED: 'cancelled' } as const

export interface FetchProjects {
  readonly customer?: CustomerReference
  readonly status?: Project['status']
  readonly filter?: { readonly term?: string }
  /** Without one all projects come at once. */
  readonly page?: { readonly size?: number; readonly number?: number }
  /** What to include besides the customers. */
  readonly include?: 'milestones'
  readonly includes?: 'milestones'
}

export const actionTypes = {
  FETCH_PROJECTS_REQUEST: 'brevano/Projects/FETCH_PROJECTS_REQUEST',
  FETCH_PROJECTS_SUCCESS: 'brevano/Projects/FETCH_PROJECTS_SUCCESS',
  FETCH_PROJECTS_FAILURE: 'brevano/Projects/FETCH_PROJECTS_FAILURE',
  FETCH_PROJECT_REQUEST: 'brevano/Projects/FETCH_PROJECT_REQUEST',
  FETCH_PROJECT_SUCCESS: 'brevano/Projects/FETCH_PROJECT_SUCCESS',
  FETCH_PROJECT_FAILURE: 'brevano/Projects/FETCH_PROJECT_FAILURE',
  UPDATE_SEARCH_TEXT: 'brevano/Projects/UPDATE_SEARCH_TEXT',
  STORE_PROJECTS: 'brevano/Projects/STORE_PROJECTS',
}

export const actionCreators = {
  fetchProjectsRequest: creator<FetchProjects | void>(actionTypes.FETCH_PROJECTS_REQUEST),
  fetchProjectsSuccess: creator<Collection<Project>>(actionTypes.FETCH_PROJECTS_SUCCESS),
  fetchProjectsFailure: creator<unknown>(actionTypes.FETCH_PROJECTS_FAILURE),
  /** Takes the project's id. */
  fetchProjectRequest: creator<string>(actionTypes.FETCH_PROJECT_REQUEST),
  fetchProjectSuccess: creator<Project>(actionTypes.FETCH_PROJECT_SUCCESS),
  fetchProjectFailure: creator<unknown>(actionTypes.FETCH_PROJECT_FAILURE),
  updateSearchText: creator<string>(actionTypes.UPDATE_SEARCH_TEXT),
  /** For projects that came with a reply for something else: they only fill the store. */
  storeProjects: creator<Collection<Project>>(actionTypes.STORE_PROJECTS),
}

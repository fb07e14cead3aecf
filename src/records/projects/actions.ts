import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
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

const actionTypes = {
  UPDATE_SEARCH_TEXT: 'brevano/Projects/UPDATE_SEARCH_TEXT',
  STORE_PROJECTS: 'brevano/Projects/STORE_PROJECTS',
}

export const actionCreators = {
  fetchProjects: requestActions<FetchProjects | void, Collection<Project>>('brevano/Projects/FETCH_PROJECTS'),
  /** Takes the project's id. */
  fetchProject: requestActions<string, Project>('brevano/Projects/FETCH_PROJECT'),
  updateSearchText: creator<string>(actionTypes.UPDATE_SEARCH_TEXT),
  /** For projects that came with a reply for something else: they only fill the store. */
  storeProjects: creator<Collection<Project>>(actionTypes.STORE_PROJECTS),
}

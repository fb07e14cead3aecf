import { askPage, emptyList, failPage, type PagedList, receivePage } from '@/core/kit/pagedList'
import { createReducer, on, slice } from '@/core/kit/reducer'
import { actionCreators as actions } from '@/shell/search/actions'

/** One list for each tab. Every search goes to both, so they always hold the same term. */
export interface SearchState {
  contacts: PagedList
  companies: PagedList
}

export type SearchTab = keyof SearchState

export const searchModuleReducer = createReducer(
  slice<SearchState>({ contacts: emptyList, companies: emptyList }),

  on(actions.searchContactsRequest, (state, query) => state.update('contacts', (list) => askPage(list, query))),
  on(actions.searchContactsSuccess, (state, ids, { meta }) =>
    state.update('contacts', (list) => receivePage(list, meta, ids)),
  ),
  on(actions.searchContactsFailure, (state, error, { meta }) =>
    state.update('contacts', (list) => failPage(list, meta, error)),
  ),

  on(actions.searchCompaniesRequest, (state, query) => state.update('companies', (list) => askPage(list, query))),
  on(actions.searchCompaniesSuccess, (state, ids, { meta }) =>
    state.update('companies', (list) => receivePage(list, meta, ids)),
  ),
  on(actions.searchCompaniesFailure, (state, error, { meta }) =>
    state.update('companies', (list) => failPage(list, meta, error)),
  ),
)

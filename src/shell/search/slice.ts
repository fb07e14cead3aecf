import { combineReducers } from 'redux'
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators as actions } from '@/shell/search/actions'

/** One list for each tab. Every search goes to both, so they always hold the same term. */
const lists = {
  contacts: createPagedListReducer({
    request: actions.searchContactsRequest,
    success: actions.searchContactsSuccess,
    failure: actions.searchContactsFailure,
  }),
  companies: createPagedListReducer({
    request: actions.searchCompaniesRequest,
    success: actions.searchCompaniesSuccess,
    failure: actions.searchCompaniesFailure,
  }),
}

export type SearchTab = keyof typeof lists

export const searchModuleReducer = combineReducers(lists)

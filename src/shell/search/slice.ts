import { combineReducers } from 'redux'
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators as actions } from '@/shell/search/actions'

/** One list for each tab. Every search goes to both, so they always hold the same term. */
const lists = {
  contacts: createPagedListReducer(actions.searchContacts),
  companies: createPagedListReducer(actions.searchCompanies),
}

export type SearchTab = keyof typeof lists

export const searchModuleReducer = combineReducers(lists)

/*
 * Builds the reducers that keep each picker's pages. Pickers with two lists combine two paged
 * reducers under the keys that the selectors read, such as `state.customerSelect.contacts`, so a
 * key renamed here must be renamed there.
 */
import { combineReducers } from 'redux'
import { createPagedListReducer } from '@/core/kit/pagedList'
import {
  attendeeSelect,
  customerSelect,
  projectAndMilestoneSelect,
  projectOrDealSelect,
  projectSelect,
  taskSelect,
} from '@/pickers/search/actions'

// The pickers keep only pages of ids. The records are in the stores of their kinds.

export const customerSelectReducer = combineReducers({
  contacts: createPagedListReducer(customerSelect.searchContacts),
  companies: createPagedListReducer(customerSelect.searchCompanies),
})

export const projectOrDealSelectReducer = combineReducers({
  deals: createPagedListReducer(projectOrDealSelect.searchDeals),
  projects: createPagedListReducer(projectOrDealSelect.searchProjects),
})

/**
 * A picker with one list has no inner key: the selectors read the paged list straight from
 * `state.projectSelect`.
 */
export const projectSelectReducer = createPagedListReducer(projectSelect.searchProjects)

export const projectAndMilestoneSelectReducer = createPagedListReducer(
  projectAndMilestoneSelect.searchProjectsAndMilestones,
)

export const taskSelectReducer = createPagedListReducer(taskSelect.searchTasks)

/**
 * Contacts have a list here and another in the customer picker, so a search in one leaves the
 * other's pages alone.
 */
export const attendeeSelectReducer = combineReducers({
  contacts: createPagedListReducer(attendeeSelect.searchContacts),
  users: createPagedListReducer(attendeeSelect.searchUsers),
})

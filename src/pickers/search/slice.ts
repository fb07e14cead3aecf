import { combineReducers } from 'redux'
import { createPagedListReducer, type ListActions, type ListRequest } from '@/core/kit/pagedList'
import { logout } from '@/core/session/actions'
import {
  attendeeSelect,
  customerSelect,
  projectAndMilestoneSelect,
  projectOrDealSelect,
  projectSelect,
  taskSelect,
} from '@/pickers/search/actions'

// The pickers keep only pages of ids. The records are in the stores of their kinds.

/** Emptied by a logout, also when the same user comes back. */
function createPickerList<Q extends ListRequest>(actions: ListActions<Q>) {
  const reduce = createPagedListReducer(actions)
  const reduceUntilLogout: typeof reduce = (list, action) =>
    reduce(logout.type === action.type ? undefined : list, action)
  return reduceUntilLogout
}

export const customerSelectReducer = combineReducers({
  contacts: createPickerList(customerSelect.searchContacts),
  companies: createPickerList(customerSelect.searchCompanies),
})

export const projectOrDealSelectReducer = combineReducers({
  deals: createPickerList(projectOrDealSelect.searchDeals),
  projects: createPickerList(projectOrDealSelect.searchProjects),
})

export const projectSelectReducer = createPickerList(projectSelect.searchProjects)

export const projectAndMilestoneSelectReducer = createPickerList(projectAndMilestoneSelect.searchProjectsAndMilestones)

export const taskSelectReducer = createPickerList(taskSelect.searchTasks)

export const attendeeSelectReducer = combineReducers({
  contacts: createPickerList(attendeeSelect.searchContacts),
  users: createPickerList(attendeeSelect.searchUsers),
})

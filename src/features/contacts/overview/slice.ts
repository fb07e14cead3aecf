/*
 * Keeps the paged list of the contacts search, fed by searchContacts.
 */
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/features/contacts/overview/actions'

export const contactOverviewReducer = createPagedListReducer(actionCreators.searchContacts)

/*
 * Points the shared company and contact list selectors at the two lists of `searchModule`, under
 * the tab's name, so `tabLists[tab]` gives a whole set.
 */
import type { RootState } from '@/core/root/rootState'
import { companyListSelectors, contactListSelectors } from '@/records/customers/listSelectors'

export const tabLists = {
  companies: companyListSelectors((state: RootState) => state.searchModule.companies),
  contacts: contactListSelectors((state: RootState) => state.searchModule.contacts),
}

/** The term last searched, which both tabs share. */
export const { selectSearchTerm } = tabLists.contacts

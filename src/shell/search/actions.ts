import { listActions } from '@/core/kit/pagedList'

const domain = 'search'

/** Successes take the ids that were found, in the service's order. */
export const actionCreators = {
  searchContacts: listActions({ domain, action: 'contact-search-search' }),
  searchCompanies: listActions({ domain, action: 'company-search-search' }),
}

/*
 * Defines the search actions that the overview's list, saga and reducer share.
 */
import { listActions } from '@/core/kit/pagedList'

export const actionCreators = {
  searchCompanies: listActions({ domain: 'companies', action: 'companies-overview-search' }),
}

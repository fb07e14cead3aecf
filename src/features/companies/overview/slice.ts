/*
 * Builds the reducer of the company list from its search actions.
 */
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/features/companies/overview/actions'

export const companyOverviewReducer = createPagedListReducer(actionCreators.searchCompanies)

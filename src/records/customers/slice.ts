/*
 * Builds the reducer of the customer list from fetchCustomers' actions.
 */
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/records/customers/actions'

export const customersReducer = createPagedListReducer(actionCreators.fetchCustomers)

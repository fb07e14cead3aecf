import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/records/customers/actions'

export const customersReducer = createPagedListReducer({
  request: actionCreators.fetchCustomersRequest,
  success: actionCreators.fetchCustomersSuccess,
  failure: actionCreators.fetchCustomersFailure,
})

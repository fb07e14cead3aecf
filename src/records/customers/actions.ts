import { listActions, type ListRequest } from '@/core/kit/pagedList'

/** One page of the customers list: ids in the service's order. */
export interface CustomersPage {
  readonly contacts: readonly string[]
  readonly companies: readonly string[]
}

export const actionCreators = {
  fetchCustomers: listActions<ListRequest, CustomersPage>({ domain: 'customers', action: 'customers-list' }),
}

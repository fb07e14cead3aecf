import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator, type ListRequest } from '@/core/kit/pagedList'

/** One page of the customers list: ids in the service's order. */
export interface CustomersPage {
  readonly contacts: readonly string[]
  readonly companies: readonly string[]
}

const [request, success, failure] = createRequestActionStrings({ domain: 'customers', action: 'customers-list' })

export const actionCreators = {
  fetchCustomersRequest: creator<ListRequest | void>(request),
  fetchCustomersSuccess: answerCreator<CustomersPage>(success),
  fetchCustomersFailure: answerCreator<unknown>(failure),
}

import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator, type ListRequest } from '@/core/kit/pagedList'

const triple = (action: string) => createRequestActionStrings({ domain: 'search', action })

const [contactsRequest, contactsSuccess, contactsFailure] = triple('contact-search-search')
const [companiesRequest, companiesSuccess, companiesFailure] = triple('company-search-search')

/** Successes take the ids that were found, in the service's order. */
export const actionCreators = {
  searchContactsRequest: creator<ListRequest | void>(contactsRequest),
  searchContactsSuccess: answerCreator<readonly string[]>(contactsSuccess),
  searchContactsFailure: answerCreator<unknown>(contactsFailure),
  searchCompaniesRequest: creator<ListRequest | void>(companiesRequest),
  searchCompaniesSuccess: answerCreator<readonly string[]>(companiesSuccess),
  searchCompaniesFailure: answerCreator<unknown>(companiesFailure),
}

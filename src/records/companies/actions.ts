import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import type { CompanyFormValues } from '@/records/companies/types'
import type { Company } from '@/records/types/people'

export interface CompaniesQuery {
  readonly filter?: { readonly term?: string; readonly ids?: readonly string[] }
  readonly page?: Partial<Page>
}

export interface SaveCompany {
  readonly company: CompanyFormValues
  /** Gets the id of a new company. */
  readonly onAddSuccessful?: (id?: string) => void
}

const triple = (action: string) => createRequestActionStrings({ domain: 'companies', action })

const [companyRequest, companySuccess, companyFailure] = triple('companies-info')
const [companiesRequest, companiesSuccess, companiesFailure] = triple('companies-list')
const [updateRequest, updateSuccess, updateFailure] = triple('company-update')
const [deleteRequest, deleteSuccess, deleteFailure] = triple('company-delete')
const [addRequest, addSuccess, addFailure] = triple('company-add')

export const actionCreators = {
  /** Takes the company's id. */
  fetchCompanyRequest: creator<string>(companyRequest),
  fetchCompanySuccess: creator<Company>(companySuccess),
  fetchCompanyFailure: creator<unknown>(companyFailure),
  fetchCompaniesRequest: creator<CompaniesQuery | void>(companiesRequest),
  /** Without a request these came with a reply for something else: they only fill the store. */
  fetchCompaniesSuccess: answerCreator<Collection<Company>>(companiesSuccess),
  fetchCompaniesFailure: creator<unknown>(companiesFailure),
  updateCompanyRequest: creator<SaveCompany>(updateRequest),
  updateCompanySuccess: creator(updateSuccess),
  updateCompanyFailure: creator<unknown>(updateFailure),
  deleteCompanyRequest: creator<{ id: string }>(deleteRequest),
  /** Takes the id of the deleted company. */
  deleteCompanySuccess: creator<string>(deleteSuccess),
  deleteCompanyFailure: creator<unknown>(deleteFailure),
  addCompanyRequest: creator<SaveCompany>(addRequest),
  addCompanySuccess: creator(addSuccess),
  addCompanyFailure: creator<unknown>(addFailure),
  clearSearchTerm: creator(createDomainActionString({ domain: 'Domains/Companies', action: 'CLEAR-SEARCH-TERM' })),
}

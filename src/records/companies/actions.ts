import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { CompanyFormValues } from '@/records/companies/types'
import type { Identified } from '@/records/types/common'
import type { Company } from '@/records/types/people'

export interface CompaniesQuery {
  readonly filter?: { readonly term?: string; readonly ids?: readonly string[] }
  readonly page?: Partial<Page>
}

export interface SaveCompany {
  readonly company: CompanyFormValues
}

export interface UpdateCompany {
  readonly company: CompanyFormValues & Identified
  /** What the form started from. Only what the user has changed is sent. */
  readonly before: CompanyFormValues
}

const domain = 'companies'

export const actionCreators = {
  /** Takes the company's id. */
  fetchCompany: requestActions<string, Company>({ domain, action: 'companies-info' }),
  /** Its success: without a request these came with a reply for something else: they only fill the store. */
  fetchCompanies: requestActions<CompaniesQuery, Collection<Company>>({ domain, action: 'companies-list' }),
  updateCompany: requestActions<UpdateCompany>({ domain, action: 'company-update' }),
  /** Its success: takes the id of the deleted company. */
  deleteCompany: requestActions<{ id: string }, string>({ domain, action: 'company-delete' }),
  addCompany: requestActions<SaveCompany, { id: string }>({ domain, action: 'company-add' }),
  clearSearchTerm: creator(createDomainActionString({ domain: 'Domains/Companies', action: 'CLEAR-SEARCH-TERM' })),
}

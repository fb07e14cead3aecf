import { api } from '@/core/api/api'
import { ApiError } from '@/core/api/error'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onLoad, perform } from '@/core/kit/onRequest'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toIds, toList } from '@/core/kit/records'
import type { Failed, Request, Result } from '@/core/kit/result'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators, type CompaniesQuery } from '@/records/companies/actions'
import { requestAreasOf } from '@/records/areas/flow'
import { fetchCustomFieldDetails } from '@/records/kit/customFields'
import type { Company } from '@/records/types/people'

const selectShowsAreas = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.COMPANY_AREA_LEVEL_TWO)

/** Requests for different companies leave each other alone: screens that ask at the same time each get their own. */
export function* watchCompanyFetches(): Flow {
  yield* onLoad(actionCreators.fetchCompany, loadCompany)
  yield* onLoad(actionCreators.fetchCompanies, listCompanies)
}

/** Stores the company of an id, and gives it back. What it points to is asked for, and comes in its own time. */
export function* handleFetchCompany({ payload: id }: Request<string>): Flow<Result<{ company: Company }>> {
  const outcome = yield* perform(actionCreators.fetchCompany, id, loadCompany(id))
  return 'error' in outcome ? outcome : { company: outcome.value }
}

/** Stores the companies that the query finds, and gives them back. */
export function* handleFetchCompaniesList({
  payload,
}: Request<CompaniesQuery | void>): Flow<Result<{ companies: readonly Company[] }>> {
  const query = payload ?? {}
  const outcome = yield* perform(actionCreators.fetchCompanies, query, listCompanies(query))
  return 'error' in outcome ? outcome : { companies: toList(outcome.value) }
}

/** The same as a page of a list. */
export function* fetchCompanyIds(payload: CompaniesQuery): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchCompaniesList({ payload })
  return 'error' in result ? result : toIds(result.companies)
}

function* loadCompany(id: string): Flow<Company> {
  const { data: company, included } = yield* call(api.companies.info, { id, include: 'responsible_user' })
  // Such as the empty answer of something in between: stored, it would show as a record without anything in it.
  if (company?.id !== id) throw new ApiError('companies.info')
  yield* put(fetchCustomFieldDetails({ fields: company.custom_fields, entityId: id, context: 'company' }))
  if (included?.user) yield* put(users.fetchUsers.success(included.user))
  if (yield* select(selectShowsAreas)) yield* requestAreasOf(company.addresses)
  return company
}

function* listCompanies(query: CompaniesQuery): Flow<readonly Company[]> {
  const { data } = yield* call(api.companies.list, { ...query, page: { size: PAGE_SIZE, ...query.page } })
  return data ?? []
}

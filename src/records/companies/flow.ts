import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type CompaniesQuery } from '@/records/companies/actions'
import type { Company } from '@/records/types/people'

/**
 * Every request runs to its end: screens that ask for companies by their ids at the same time would otherwise take the
 * names from each other.
 */
export function* watchCompanyLists(): Flow {
  yield* onEvery(actionCreators.fetchCompaniesRequest, handleFetchCompaniesList)
}

/** Stores the companies that the query finds, and gives them back. */
export function* handleFetchCompaniesList({
  payload,
}: Request<CompaniesQuery | void>): Flow<Result<{ companies: readonly Company[] }>> {
  try {
    const { data } = yield* call(api.companies.list, { ...payload, page: { size: PAGE_SIZE, ...payload?.page } })
    const companies = data ?? []
    yield* put(actionCreators.fetchCompaniesSuccess(companies, payload ?? {}))
    return { companies }
  } catch (error) {
    yield* put(actionCreators.fetchCompaniesFailure(error))
    return { error }
  }
}

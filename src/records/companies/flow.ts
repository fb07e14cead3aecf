import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import { toIds } from '@/core/kit/records'
import type { Failed, Request, Result } from '@/core/kit/result'
import { actionCreators, type CompaniesQuery } from '@/records/companies/actions'
import type { Company } from '@/records/types/people'

/**
 * Every request runs to its end: screens that ask for companies by their ids at the same time would otherwise take the
 * names from each other.
 */
export function* watchCompanyLists(): Flow {
  yield* onEvery(actionCreators.fetchCompanies.request, handleFetchCompaniesList)
}

/** Stores the companies that the query finds, and gives them back. */
export function* handleFetchCompaniesList({
  payload,
}: Request<CompaniesQuery | void>): Flow<Result<{ companies: readonly Company[] }>> {
  try {
    const { data } = yield* call(api.companies.list, { ...payload, page: { size: PAGE_SIZE, ...payload?.page } })
    const companies = data ?? []
    yield* put(actionCreators.fetchCompanies.success(companies, payload ?? {}))
    return { companies }
  } catch (error) {
    yield* put(actionCreators.fetchCompanies.failure(error))
    return { error }
  }
}

/** The same as a page of a list. */
export function* fetchCompanyIds(payload: CompaniesQuery): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchCompaniesList({ payload })
  return 'error' in result ? result : toIds(result.companies)
}

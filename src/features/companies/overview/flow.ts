/*
 * Answers page requests of the company search with `fetchCompanyIds`; `yield*` runs the listener
 * within this saga.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { actionCreators } from '@/features/companies/overview/actions'
import { fetchCompanyIds } from '@/records/companies/flow'

export function* watchCompaniesOverviewSearch(): Flow {
  yield* onPageRequest(actionCreators.searchCompanies, fetchCompanyIds)
}

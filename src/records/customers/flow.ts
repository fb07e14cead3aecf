/*
 * Answers a request for a page of customers by fetching contacts and companies together and
 * dispatching one success or one failure. The store tells which kinds the user may see and which
 * have already ended; those are not asked. Each list page covers SERVICE_PAGES pages of the
 * service for each kind. A failure in any of them fails the whole list page, and no ids are passed
 * on.
 */
import type { Page } from '@/core/api/fields'
import type { Payload } from '@/core/kit/actions'
import { all, type Flow, put, select } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import type { ListRequest } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import { type Failed, isFailed, type Result } from '@/core/kit/result'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectPermissions } from '@/core/users/selectors'
import { fetchCompanyIds } from '@/records/companies/flow'
import { fetchContactIds } from '@/records/contacts/flow'
import { actionCreators } from '@/records/customers/actions'
import {
  selectCompaniesHasReachedFinalPage,
  selectContactsHasReachedFinalPage,
  SERVICE_PAGES,
} from '@/records/customers/selectors'

type Ids = Result<{ ids: readonly string[] }>
type ServicePage = Pick<ListRequest, 'filter'> & { page: Page }
type FetchIds = (fields: ServicePage) => Flow<readonly string[] | Failed>

export function* watchCustomersFlow(): Flow {
  yield* onLatest(actionCreators.fetchCustomers.request, handleFetchCustomers)
}

/** One page of the list: three pages of contacts and three of companies, all at once. */
function* handleFetchCustomers({ payload }: Payload<ListRequest | void>): Flow {
  // A request without a payload means page 1 without a filter.
  const request = payload ?? {}
  const page = request.page?.number ?? 1
  const permissions = yield* select(selectPermissions)
  // Of a kind that ended on the page before, nothing is left to ask.
  const haveContactsEnded = yield* select(selectContactsHasReachedFinalPage(page - 1))
  const haveCompaniesEnded = yield* select(selectCompaniesHasReachedFinalPage(page - 1))
  const withContacts = permissions.includes(PERMISSION_MODULES.CONTACTS) && !haveContactsEnded
  const withCompanies = permissions.includes(PERMISSION_MODULES.COMPANIES) && !haveCompaniesEnded

  // A kind that is left out still fills its place, with no ids, so the page can succeed with the
  // other kind alone.
  const [contacts, companies] = yield* all([
    withContacts ? fetchPages(fetchContactIds, request, page) : nobody(),
    withCompanies ? fetchPages(fetchCompanyIds, request, page) : nobody(),
  ])
  // When both kinds fail, only the error of the contacts is passed on.
  if ('error' in contacts) yield* put(actionCreators.fetchCustomers.failure(contacts.error, request))
  else if ('error' in companies) yield* put(actionCreators.fetchCustomers.failure(companies.error, request))
  else yield* put(actionCreators.fetchCustomers.success({ contacts: contacts.ids, companies: companies.ids }, request))
}

function* fetchPages(fetchIds: FetchIds, request: ListRequest, page: number): Flow<Ids> {
  // With three service pages to a list page, page 2 starts at (2 - 1) * 3 + 1 = 4 and asks for 4,
  // 5 and 6.
  const first = (page - 1) * SERVICE_PAGES + 1
  const numbers = Array.from({ length: SERVICE_PAGES }, (_, place) => first + place)
  // The page comes after the spread, or the list's own page number would go to the service.
  const results = yield* all(numbers.map((number) => fetchIds({ ...request, page: { size: PAGE_SIZE, number } })))
  const failed = results.find(isFailed)
  // The check inside flatMap only narrows the type: a failure among the results has been returned
  // by then.
  return failed ?? { ids: results.flatMap((result) => (isFailed(result) ? [] : result)) }
}

// oxlint-disable-next-line require-yield -- stands where a flow is expected
function* nobody(): Flow<Ids> {
  return { ids: [] }
}

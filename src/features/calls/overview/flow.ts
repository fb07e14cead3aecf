/*
 * Loads the pages of past and upcoming calls for the overview, in one of two ways. One asks for
 * events and call records side by side; the other asks for the events and then sends off requests
 * for their customers. Both hand the ids of the found events, or the failure, back to the page
 * request. Renewing the agenda uses whichever way the store selects at that moment.
 */
import { all, type Flow, put, select } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import type { Failed } from '@/core/kit/result'
import { searchEvents, toSearchFields } from '@/extensions/agenda/eventLists'
import { type AgendaRequest, renewAgenda, type Side } from '@/extensions/agenda/lists'
import { searchCalls, searchCallsDeprecated } from '@/features/calls/overview/actions'
import { callLists, selectSearchActions } from '@/features/calls/overview/selectors'
import { handleFetchCallList } from '@/features/calls/records/flow'
import { dateToISO } from '@/localisation/dates'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { getUniqueCustomerIdsFromCalendarEvents } from '@/records/events/helpers'

type Page = Flow<readonly string[] | Failed>

export function* watchCallsOverview(): Flow {
  yield* onPageRequest(searchCalls.past, (request) => searchWithCallRecords('past', request))
  yield* onPageRequest(searchCalls.upcoming, (request) => searchWithCallRecords('upcoming', request))
}

export function* watchCallsOverviewDeprecated(): Flow {
  yield* onPageRequest(searchCallsDeprecated.past, (request) => searchThenAskCustomers('past', request))
  yield* onPageRequest(searchCallsDeprecated.upcoming, (request) => searchThenAskCustomers('upcoming', request))
}

export function* fetchCallsOverviewFlow(isEntered: boolean): Flow {
  yield* renewAgenda(isEntered, yield* select(selectSearchActions), callLists.selectFilter)
}

/** The events alone decide the outcome: without its record a row only lacks the mark that it is done. */
function* searchWithCallRecords(side: Side, request: AgendaRequest): Page {
  // One moment serves both requests. With two, a call that starts in between could be past for the
  // events and upcoming for the records.
  const now = new Date()
  const { filter, page, order } = toSearchFields(side, request)
  // The records get the same side as the events: at 12:00 the past side asks for those scheduled
  // before 12:00, the upcoming side for those after it.
  const bound = side === 'past' ? { scheduled_before: dateToISO(now) } : { scheduled_after: dateToISO(now) }
  const [found] = yield* all([
    searchEvents('call', side, request, { now, include: 'links' }),
    handleFetchCallList({ filter: { ...bound, ...filter }, page, sort: { field: 'scheduled_at', order } }),
  ])
  // The result of the record list is left out on purpose. Its flow returns a failure instead of
  // throwing it, so it doesn't break off the search for events.
  return 'error' in found ? found : toIds(found.events)
}

/** The rows don't wait for their names. */
function* searchThenAskCustomers(side: Side, request: AgendaRequest): Page {
  const found = yield* searchEvents('call', side, request)
  if ('error' in found) return found
  const { contactIds, companyIds } = getUniqueCustomerIdsFromCalendarEvents(found.events)
  // Only puts the request and goes on, so the page is answered before the names are there. A page
  // without contacts, or without companies, sends no request for them.
  if (contactIds.length > 0) yield* put(contacts.fetchContacts.request({ filter: { ids: contactIds } }))
  if (companyIds.length > 0) yield* put(companies.fetchCompanies.request({ filter: { ids: companyIds } }))
  return toIds(found.events)
}

/*
 * Answers requests for tasks that are kept as calendar events: two paged searches, past and
 * upcoming, and the detail of one event. The answers hold ids and not the records themselves.
 * Loading a detail also sets off requests for the contacts, companies and users that the event
 * refers to.
 */
import { type Flow, put } from '@/core/kit/flow'
import { onLoad, onPageRequest } from '@/core/kit/onRequest'
import { listActions } from '@/core/kit/pagedList'
import { toIds, toList } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Failed } from '@/core/kit/result'
import { actionCreators as users } from '@/core/users/actions'
import { searchEvents } from '@/extensions/agenda/eventLists'
import type { AgendaActions, AgendaRequest } from '@/extensions/agenda/lists'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { handleFetchCalendarEventInfo } from '@/records/events/flow'
import { idsOf } from '@/records/events/helpers'
import type { Identified, Reference } from '@/records/types/common'

// From when every task was a calendar event. These requests are still answered; no screen sends them.

const named = (name: string) => ({ domain: 'calendar-events', action: `calendar-events-${name}` })

/**
 * The two sides are separate actions, so each can be watched and tracked in a state on its own.
 */
export const searchTaskEvents: AgendaActions = {
  past: listActions<AgendaRequest>(named('past-tasks-search')),
  upcoming: listActions<AgendaRequest>(named('upcoming-tasks-search')),
}
/**
 * Takes the id of one event and is answered with a list of ids.
 */
export const fetchTaskEvent = requestActions<Identified, readonly string[]>(named('task-detail'))

export function* watchCalendarEventTasksOverview(): Flow {
  // `side` is bound anew in each round, so each handler keeps searching the side it was made for.
  for (const side of ['past', 'upcoming'] as const)
    yield* onPageRequest(searchTaskEvents[side], function* (request) {
      const result = yield* searchEvents('task', side, request)
      // An error is passed on as it is; otherwise the events are reduced to their ids.
      return 'error' in result ? result : toIds(result.events)
    })
}

export function* watchCalendarEventTaskDetail(): Flow {
  yield* onLoad(fetchTaskEvent, handleFetchTaskEvent)
}

function* handleFetchTaskEvent(fields: Identified): Flow<readonly string[] | Failed> {
  const result = yield* handleFetchCalendarEventInfo(fields)
  if ('error' in result) return result
  // Made a list so that the references of each event can be gone through once for each kind below.
  const events = toList(result.calendarEvent)
  const requests = [
    ['contact', contacts.fetchContacts],
    ['company', companies.fetchCompanies],
    ['user', users.fetchUsers],
  ] as const
  for (const [type, { request }] of requests) {
    // One reference of a kind is taken from each event: with attendees a and b, both users, only a
    // is asked for. Users are looked for among the attendees, contacts and companies among the
    // links.
    const firstOfKind = (references?: readonly Reference[]) => references?.find((one) => one.type === type)
    const ids = idsOf(
      events.map(({ attendees, links }) => firstOfKind(type === 'user' ? attendees : links)),
      type,
    )
    // Without ids there is nothing to ask, and no request with an empty filter goes out.
    if (ids.length > 0) yield* put(request({ filter: { ids } }))
  }
  // The ids are returned without waiting for the people and companies: those requests have only
  // been dispatched.
  return toIds(events)
}

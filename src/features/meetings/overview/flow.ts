/*
 * Answers the page requests of both agenda sides through one handler, which passes an error on as
 * it is and otherwise reduces the events to their ids.
 */
import type { Flow } from '@/core/kit/flow'
import { onPageRequest } from '@/core/kit/onRequest'
import { toIds } from '@/core/kit/records'
import { searchEvents } from '@/extensions/agenda/eventLists'
import type { AgendaRequest, Side } from '@/extensions/agenda/lists'
import { searchMeetings } from '@/features/meetings/overview/actions'

export function* watchMeetingsOverview(): Flow {
  // Each request type is bound to its own side here, as the request itself doesn't name one.
  yield* onPageRequest(searchMeetings.past, (request) => handleSearchMeetings('past', request))
  yield* onPageRequest(searchMeetings.upcoming, (request) => handleSearchMeetings('upcoming', request))
}

function* handleSearchMeetings(side: Side, request: AgendaRequest) {
  const result = yield* searchEvents('meeting', side, request)
  return 'error' in result ? result : toIds(result.events)
}

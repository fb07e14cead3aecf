/*
 * Defines the searches for upcoming and past meetings; they share a domain, so their action names
 * have to differ.
 */
import { listActions } from '@/core/kit/pagedList'
import type { AgendaActions, AgendaRequest } from '@/extensions/agenda/lists'

const domain = 'calendar-events'

export const searchMeetings: AgendaActions = {
  upcoming: listActions<AgendaRequest>({ domain, action: 'calendar-events-upcoming-meetings-search' }),
  past: listActions<AgendaRequest>({ domain, action: 'calendar-events-past-meetings-search' }),
}

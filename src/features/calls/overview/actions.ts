import { listActions } from '@/core/kit/pagedList'
import type { AgendaActions, AgendaRequest } from '@/extensions/agenda/lists'

const family = (ending: string): AgendaActions => {
  const search = (side: string) =>
    listActions<AgendaRequest>({ domain: 'calendar-events', action: `calendar-events-${side}-calls-search${ending}` })
  return { upcoming: search('upcoming'), past: search('past') }
}

/** Asks for the events with their customers, and for the call records that say which are done. */
export const searchCalls = family('')

/** Asks for the events alone, and then for their customers. Both families write the same lists. */
export const searchCallsDeprecated = family('_DEPRECATED')

/*
 * Defines the two paged searches of the task overview, one for past and one for upcoming tasks.
 */
import { listActions } from '@/core/kit/pagedList'
import type { AgendaActions, AgendaRequest } from '@/extensions/agenda/lists'

export const searchTasks: AgendaActions = {
  past: listActions<AgendaRequest>({ domain: 'tasks', action: 'tasks-past-tasks-search' }),
  upcoming: listActions<AgendaRequest>({ domain: 'tasks', action: 'tasks-upcoming-tasks-search' }),
}

/*
 * Keeps the overview's lists, filled by the actions of both search families.
 */
import { createAgendaReducer } from '@/extensions/agenda/lists'
import { searchCalls, searchCallsDeprecated } from '@/features/calls/overview/actions'

export const callOverviewReducer = createAgendaReducer(searchCalls, searchCallsDeprecated)

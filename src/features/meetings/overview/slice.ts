/*
 * Builds the state that the `searchMeetings` actions change.
 */
import { createAgendaReducer } from '@/extensions/agenda/lists'
import { searchMeetings } from '@/features/meetings/overview/actions'

export const meetingOverviewReducer = createAgendaReducer(searchMeetings)

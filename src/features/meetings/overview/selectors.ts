/*
 * Builds the agenda selectors on the `meetingOverview` state.
 */
import { eventAgendaSelectors } from '@/extensions/agenda/eventLists'

export const meetingLists = eventAgendaSelectors((state) => state.meetingOverview)

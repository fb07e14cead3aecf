import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { seesCustomerSelectorFactory } from '@/records/customers/selectors'
import { findCustomerLink } from '@/records/events/helpers'
import { eventByIdSelectorFactory } from '@/records/events/selectors'

export const selectListsReports = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.LIST_MEETING_REPORTS_AND_DOWNLOAD)
const selectById = (state: RootState) => state.meetingReports.get('byId')

/** The reports of an event, in the service's order. */
export const selectMeetingReportsById = (eventId: string) =>
  createListSelector([selectById, selectListsReports], (byId, isOn) =>
    isOn ? [...byId.values()].filter(({ event }) => event?.id === eventId) : [],
  )

/** Whom a report on the meeting is for, unless the user chooses somebody else. */
export const customerOfMeetingSelectorFactory = (eventId: string) => (state: RootState) =>
  findCustomerLink(eventByIdSelectorFactory(eventId)(state)?.links)

/** No report goes without a customer: the meeting's own, or one that the user can choose. */
export const canReportSelectorFactory = (eventId: string) => (state: RootState) =>
  customerOfMeetingSelectorFactory(eventId)(state) !== undefined || seesCustomerSelectorFactory(null)(state)

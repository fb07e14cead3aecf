import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'

const selectListsReports = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.LIST_MEETING_REPORTS_AND_DOWNLOAD)
const selectById = (state: RootState) => state.meetingReports.get('byId')

/** The reports of an event, in the service's order. */
export const selectMeetingReportsById = (eventId: string) =>
  createListSelector([selectById, selectListsReports], (byId, isOn) =>
    isOn ? [...byId.values()].filter(({ event }) => event?.id === eventId) : [],
  )

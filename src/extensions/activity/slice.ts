import { createListsByOwnerReducer } from '@/core/kit/pagedList'
import { mergeRecords, noRecords } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators } from '@/extensions/activity/actions'
import type { ActivityRecord, HistoryRequest } from '@/extensions/activity/types'

/** The entries of all timelines. */
export const activitiesReducer = createReducer(
  slice({ byId: noRecords<ActivityRecord>() }),
  on(actionCreators.fetchActivitiesSuccess, (state, entries) =>
    patch(state, { byId: mergeRecords(state.get('byId'), entries) }),
  ),
)

// Details open on top of each other, so every customer has pages of their own.
const subjectOf = ({ filter }: HistoryRequest) => filter.about.id

export const contactDetailActivityReducer = createListsByOwnerReducer(actionCreators.searchContactActivities, subjectOf)
export const companyDetailActivityReducer = createListsByOwnerReducer(actionCreators.searchCompanyActivities, subjectOf)

/*
 * Builds the paged searches through the history of a contact or a company, and the one success
 * action that both use to store the entries they fetched.
 */
import { listActions } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { ActivityRecord, HistoryRequest } from '@/extensions/activity/types'

const named = (action: string) => ({ domain: 'activities', action })

export const actionCreators = {
  searchContactActivities: listActions<HistoryRequest>(named('contact-activities-search')),
  searchCompanyActivities: listActions<HistoryRequest>(named('company-activities-search')),
  fetchActivitiesSuccess: requestActions<void, Collection<ActivityRecord>>(named('activities-list')).success,
}

/**
 * Lets code that holds a customer's type pick the search without a branch.
 */
export const searchActivitiesOf = {
  contact: actionCreators.searchContactActivities,
  company: actionCreators.searchCompanyActivities,
}

/*
 * Reads a customer's timeline from the store and limits the filter options to what the user may
 * see. Ids of loaded pages are kept per customer and the entries in one shared map; the timeline
 * joins the two and groups the result into sections. An option without a permission is open to
 * everyone.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { listOf } from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { selectPermissions } from '@/core/users/selectors'
import { filterOptions } from '@/extensions/activity/kinds'
import { toSections } from '@/extensions/activity/sections'
import { type ActivityRecord, HISTORY_PAGE_SIZE } from '@/extensions/activity/types'
import type { CustomerReference } from '@/records/types/common'

const selectActivitiesState = (state: RootState) => state.activities
const selectById = (state: RootState) => selectActivitiesState(state).get('byId')

/** The history of one contact or company, as far as it is loaded. */
export function timelineSelectorFactory({ type, id }: CustomerReference) {
  // Contacts and companies have separate states; within the chosen one, `id` finds this customer's
  // own list.
  const list = pagedIdsSelectors(
    (state: RootState) => listOf(type === 'contact' ? state.contactDetailActivity : state.companyDetailActivity, id),
    HISTORY_PAGE_SIZE,
  )
  // Each call of the factory makes new selectors with a memory of their own, so keep the result
  // for a customer rather than calling it at every drawing.
  const selectEntries = createListSelector([selectById, list.selectIds], pickRecords<ActivityRecord>)
  return {
    ...list,
    selectSections: createSelector([selectEntries], toSections),
  }
}

/** The filters that the user may pick. */
export const selectFilterOptions = createSelector([selectPermissions], (permissions) =>
  filterOptions.filter(({ permission }) => !permission || permissions.includes(permission)),
)

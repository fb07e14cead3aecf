/*
 * Defines the paged search that the overview's screen, flow and reducer share.
 */
import { listActions } from '@/core/kit/pagedList'

export const actionCreators = {
  searchContacts: listActions({ domain: 'contacts', action: 'contacts-overview-search' }),
}

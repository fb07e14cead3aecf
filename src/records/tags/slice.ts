/*
 * Builds the reducer for tags from the shared paged list.
 */
import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/records/tags/actions'

export const tagsReducer = createPagedListReducer(actionCreators.fetchTags)

import { createPagedListReducer } from '@/core/kit/pagedList'
import { actionCreators } from '@/records/tags/actions'

export const tagsReducer = createPagedListReducer({
  request: actionCreators.fetchTagsRequest,
  success: actionCreators.fetchTagsSuccess,
  failure: actionCreators.fetchTagsFailure,
})

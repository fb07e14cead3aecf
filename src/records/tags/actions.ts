import { listActions } from '@/core/kit/pagedList'

export const actionCreators = {
  /** Its success: the texts of the tags. */
  fetchTags: listActions({ domain: 'tags', action: 'tags-list' }),
}

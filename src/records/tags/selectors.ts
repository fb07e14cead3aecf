import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/tags/actions'

// The pages hold the tags themselves: a tag is its own id.
const list = pagedIdsSelectors((state: RootState) => state.tags)

export const {
  selectIsLoading,
  selectError,
  selectCurrentPage,
  selectIds: selectTags,
  selectHasReachedFinalPage: selectHasFetchedAllTags,
} = list

/** For `usePagedList`. */
export const tagList = { ...list, actions: actionCreators.fetchTags, selectRows: selectTags }

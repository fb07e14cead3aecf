import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import type { RootState } from '@/core/root/rootState'

// The pages hold the tags themselves: a tag is its own id.
const list = pagedIdsSelectors((state: RootState) => state.tags)

export const {
  selectIsLoading,
  selectError,
  selectCurrentPage,
  selectIds: selectTags,
  selectHasReachedFinalPage: selectHasFetchedAllTags,
} = list

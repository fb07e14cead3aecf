import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/tags/actions'

// The pages hold the tags themselves: a tag is its own id.
const list = pagedIdsSelectors((state: RootState) => state.tags)

export const {
  selectError,
  selectCurrentPage,
  selectIds: selectTags,
  selectHasReachedFinalPage: selectHasFetchedAllTags,
} = list

/** For `usePagedList`. */
export const tagList = { ...list, actions: actionCreators.fetchTags, selectRows: selectTags }

/** Its first page is the one that start-up asks for. */
export const firstTags: ReferenceList = {
  ask: () => actionCreators.fetchTags.request(),
  selectHasCome: (state) => selectCurrentPage(state) > 0,
  selectIsLoading: list.selectIsLoading,
  selectError,
}

import { pagedListSelectors } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { RootState } from '@/core/root/rootState'
import { createSelector } from 'reselect'

const list = pagedListSelectors((state: RootState) => state.tags.get('list'))

export const { selectIsLoading, selectError, selectCurrentPage } = list

export const selectTags = createSelector([list.selectPages], (pages): readonly string[] => [...new Set(pages.flat())])

export const selectHasFetchedAllTags = (state: RootState) => {
  const lastPage = list.selectPages(state).at(-1)
  return lastPage !== undefined && lastPage.length < PAGE_SIZE
}

import { createListSelector } from '@/core/kit/listSelector'
import { loadedPages, type PagedList } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'

/** What a paged list is asked by its screen, whatever its pages hold. */
export function pagedListSelectors<S, P>(selectList: (state: S) => PagedList<P>) {
  const selectPages = createListSelector([selectList], loadedPages)
  return {
    selectPages,
    /** The last page that has come; 0 before the first. */
    selectCurrentPage: (state: S) => selectPages(state).length,
    selectSearchTerm: (state: S) => selectList(state).searchTerm,
    selectIsLoading: (state: S) => selectList(state).isLoading,
    selectFailure: (state: S) => selectList(state).failure,
    selectError: (state: S) => selectList(state).failure?.error ?? null,
  }
}

/** What stands in the list's place. Rows that are there stay while others load, and when those can't be had. */
export type ListState = 'loading' | 'failed' | 'empty' | 'ready'

/** The same for lists whose pages hold ids, as most do, with all that a view needs to go on at the end. */
export function pagedIdsSelectors<S>(selectList: (state: S) => PagedList) {
  const list = pagedListSelectors(selectList)
  const { selectPages, selectCurrentPage, selectIsLoading, selectFailure } = list

  const selectHasReachedFinalPage = (state: S) => {
    const lastPage = selectPages(state).at(-1)
    return lastPage !== undefined && lastPage.length < PAGE_SIZE
  }
  const selectMayHaveMore = (state: S) => selectCurrentPage(state) > 0 && !selectHasReachedFinalPage(state)

  return {
    ...list,
    /** A record that moved between two requests stands once. */
    selectIds: createListSelector([selectPages], (pages): readonly string[] => [...new Set(pages.flat())]),
    selectHasReachedFinalPage,
    selectMayHaveMore,
    /** The page to ask for at the end of the list; none after a failure, which only a person tries again. */
    selectNextPage: (state: S): number | undefined =>
      selectMayHaveMore(state) && !selectIsLoading(state) && !selectFailure(state)
        ? selectCurrentPage(state) + 1
        : undefined,
    listStateSelectorFactory:
      (selectRows: (state: S) => readonly unknown[]) =>
      (state: S): ListState => {
        if (selectRows(state).length > 0) return 'ready'
        if (selectFailure(state)) return 'failed'
        return selectCurrentPage(state) > 0 ? 'empty' : 'loading'
      },
  }
}

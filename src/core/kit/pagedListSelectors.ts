import { createListSelector } from '@/core/kit/listSelector'
import { type ListRequest, loadedPages, outdatedPage, type PagedList, shownPages } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'

/** What a paged list is asked by its screen, whatever its pages hold. */
export function pagedListSelectors<S, P, Q extends ListRequest>(selectList: (state: S) => PagedList<P, Q>) {
  const selectPages = createListSelector([selectList], loadedPages)
  return {
    selectPages,
    /** Also those of the former term, while the first page of another is awaited. */
    selectShownPages: createListSelector([selectList], shownPages),
    /** The last page that has come; 0 before the first. */
    selectCurrentPage: (state: S) => selectPages(state).length,
    selectOutdatedPage: (state: S) => outdatedPage(selectList(state)),
    /** The last request; none before the first. */
    selectRequest: (state: S) => selectList(state).request,
    selectSearchTerm: (state: S) => selectList(state).searchTerm,
    selectIsLoading: (state: S) => selectList(state).isLoading,
    selectFailure: (state: S) => selectList(state).failure,
    selectError: (state: S) => selectList(state).failure?.error ?? null,
  }
}

/** What stands in the list's place. Rows that are there stay while others load, and when those can't be had. */
export type ListState = 'loading' | 'failed' | 'empty' | 'ready'

/** The same for lists whose pages hold ids, as most do, with all that a view needs to go on at the end. */
export function pagedIdsSelectors<S, Q extends ListRequest>(
  selectList: (state: S) => PagedList<readonly string[], Q>,
  pageSize = PAGE_SIZE,
) {
  const list = pagedListSelectors(selectList)
  const { selectPages, selectShownPages, selectCurrentPage } = list

  const selectHasReachedFinalPage = (state: S) => {
    const lastPage = selectPages(state).at(-1)
    return lastPage !== undefined && lastPage.length < pageSize
  }
  const selectMayHaveMore = (state: S) => selectCurrentPage(state) > 0 && !selectHasReachedFinalPage(state)

  return {
    ...list,
    pageSize,
    /** A record that moved between two requests stands once. */
    selectIds: createListSelector([selectShownPages], (pages): readonly string[] => [...new Set(pages.flat())]),
    selectHasReachedFinalPage,
    selectMayHaveMore,
  }
}

/** What a view and a flow need to know of a list to go on with it. `pagedIdsSelectors` gives all of it. */
export interface ListSelectors<S, Q extends ListRequest> {
  readonly pageSize?: number
  readonly selectRequest: (state: S) => Q | undefined
  readonly selectCurrentPage: (state: S) => number
  readonly selectOutdatedPage: (state: S) => number | undefined
  readonly selectIsLoading: (state: S) => boolean
  readonly selectMayHaveMore: (state: S) => boolean
  readonly selectFailure: (state: S) => PagedList<unknown, Q>['failure']
}

/** Another page of the same list. */
export const forPage = <Q extends ListRequest>(request: Q | undefined, number: number, size = PAGE_SIZE): Q =>
  ({ ...request, page: { size, number } }) as Q

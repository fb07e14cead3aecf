import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { type ListActions, type ListRequest, queryOf } from '@/core/kit/pagedList'
import { forPage, type ListSelectors, type ListState } from '@/core/kit/pagedListSelectors'
import type { RootState } from '@/core/root/rootState'
import { useByValue } from '@/ui/kit/useByValue'
import { useShowing } from '@/ui/kit/useShowing'

export interface Section<R> {
  /** Without one the rows stand under no header. */
  readonly title?: string
  /** Where two sections may have the same title. */
  readonly key?: string
  readonly data: readonly R[]
}

/** A list of the store: `{ actions: actionCreators.searchTasks, ...pagedIdsSelectors(selectList), selectRows }`. */
export type ListSource<Q extends ListRequest, R> = ListSelectors<RootState, Q> & {
  readonly actions: Pick<ListActions<Q, never>, 'request'>
} & (
    | { readonly selectSections: (state: RootState) => readonly Section<R>[]; readonly selectRows?: undefined }
    | { readonly selectRows: (state: RootState) => readonly R[]; readonly selectSections?: undefined }
  )

export interface PagedListView<R> {
  /** Another list starts at its top, and so does one that has started anew. */
  listId?: string
  state: ListState
  sections: readonly Section<R>[]
  isLoading: boolean
  /** A full page may be followed by another. */
  mayHaveMore: boolean
  /** Why the rows couldn't be had, renewed or continued. */
  error: unknown
  onEndReached: () => void
  onRefresh: () => void
  onRetry: () => void
}

/**
 * Ties a `PagedSectionList` to a list of the store. The next page, a refresh and "Retry" follow from the list's last
 * request, whatever is typed by now.
 *
 * With a `query` the first page is asked here: whenever the screen is shown (`useShowing`), or the query says something
 * else. Without one that is left to a flow (`onShow`) and to the search field.
 */
export function usePagedList<Q extends ListRequest, R>(source: ListSource<Q, R>, query?: NoInfer<Q>): PagedListView<R> {
  const { request: ask } = source.actions
  const { pageSize, selectRequest } = source
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const request = useSelector(selectRequest)
  const currentPage = useSelector(source.selectCurrentPage)
  const outdatedPage = useSelector(source.selectOutdatedPage)
  const isLoading = useSelector(source.selectIsLoading)
  const mayHaveMore = useSelector(source.selectMayHaveMore)
  const failure = useSelector(source.selectFailure)
  const sections = useSections(source)
  const hasRows = sections.some(({ data }) => data.length > 0)
  const listId = useListId(idOf(ask, request), currentPage, hasRows)

  const wanted = useByValue(query)
  const showing = useShowing()
  const lastAsked = useRef<string>(undefined)
  // Before anything is seen: the store may still hold the rows of another query.
  useLayoutEffect(() => {
    if (!wanted || !showing) return
    // Another list starts at its top, and has no place to keep.
    const keepsPlace = lastAsked.current === idOf(ask, wanted)
    lastAsked.current = idOf(ask, wanted)
    dispatch(ask(forPage(wanted, 1, pageSize), { keepsPlace }))
  }, [ask, dispatch, pageSize, showing, wanted])

  // None after a failure, which only a person tries again.
  const nextPage = outdatedPage ?? (mayHaveMore ? currentPage + 1 : undefined)
  const next = useByValue(nextPage && !isLoading && !failure ? forPage(request, nextPage, pageSize) : null)
  // A selector may leave out every row of a full page. That is no empty list, and has no end to scroll to.
  const isDue = outdatedPage !== undefined || !hasRows
  useEffect(() => {
    // A first page may have been asked since this was drawn.
    if (next && isDue && selectRequest(store.getState()) === request) dispatch(ask(next))
  }, [ask, dispatch, isDue, next, request, selectRequest, store])

  const stateWithoutRows = failure ? 'failed' : currentPage === 0 || mayHaveMore ? 'loading' : 'empty'
  return {
    listId,
    state: hasRows ? 'ready' : stateWithoutRows,
    sections,
    // A renewal is one load, also between two of its pages.
    isLoading: isLoading || (outdatedPage !== undefined && !failure),
    mayHaveMore,
    error: failure?.error,
    onEndReached: () => {
      if (next) dispatch(ask(next))
    },
    onRefresh: () => void dispatch(ask(forPage(request ?? wanted, 1, pageSize))),
    onRetry: () =>
      void dispatch(ask(failure?.request ?? forPage(request ?? wanted, 1, pageSize), { keepsPlace: true })),
  }
}

const idOf = ({ type }: { type: string }, request: ListRequest = {}) => `${type} ${queryOf(request)}`

/**
 * Changes with the list whose rows are on show, and when it has lost pages: left at its new end, it would ask for all of
 * them again, one after the other.
 */
function useListId(id: string, pages: number, hasRows: boolean) {
  const [seen, see] = useState({ id, pages, restarts: 0 })
  const isFormerOnShow = hasRows && pages === 0
  if (!isFormerOnShow && (id !== seen.id || pages !== seen.pages))
    see({ id, pages, restarts: seen.restarts + Number(pages < seen.pages) })
  return `${seen.id} ${seen.restarts}`
}

function useSections<Q extends ListRequest, R>({ selectSections, selectRows }: ListSource<Q, R>) {
  const sections = useSelector((state: RootState) => selectSections?.(state))
  const rows = useSelector((state: RootState) => selectRows?.(state))
  return useMemo((): readonly Section<R>[] => sections ?? [{ data: rows ?? [] }], [rows, sections])
}

import { useEffect, useState } from 'react'
import { useSelector, useStore } from 'react-redux'
import { type ListRequest, queryOf } from '@/core/kit/pagedList'
import { forPage } from '@/core/kit/pagedListSelectors'
import type { RootState } from '@/core/root/rootState'
import { useLatest } from '@/ui/kit/useLatest'
import { type ListSource, type PagedListView, usePagedList } from '@/ui/pagedList/usePagedList'

/** How a paged list stands, in the words of a picker's tab. */
export const tabStatus = ({ state, isLoading, error, onEndReached, onRetry }: PagedListView<unknown>) => ({
  isLoading: isLoading || state === 'loading',
  error,
  onEndReached,
  onRetry,
})

/**
 * A list that the service searches, for one tab of a picker. `queryFor` says what to ask for a search text, which is
 * absent until the first search. Without it the list isn't offered, and nothing is asked.
 */
export function usePickerList<Q extends ListRequest, R>(
  source: ListSource<Q, R>,
  queryFor: ((term?: string) => NoInfer<Q>) | undefined,
) {
  const store = useStore<RootState>()
  const [term, setTerm] = useState<string>()
  const query = queryFor?.(term)
  const view = usePagedList(source, query)

  // Until its own request is out, the store holds what was listed last time, perhaps for another customer.
  const holdsOwn = (state: RootState) => {
    const request = source.selectRequest(state)
    return request !== undefined && query !== undefined && queryOf(request) === queryOf(query)
  }
  const isOwn = useSelector(holdsOwn)
  // A picker shows that it is searching in the place of its rows: those of the former text would pass for the answer.
  const isSearching = useSelector(source.selectCurrentPage) === 0 && view.isLoading
  const sections = isOwn && !isSearching ? view.sections : []
  return {
    term: term ?? '',
    sections,
    rows: sections[0]?.data ?? [],
    tab: { ...(isOwn ? tabStatus(view) : { isLoading: true, error: null, onRetry: view.onRetry }), onSearch: setTerm },
    /**
     * Asks for the first page without a text, which is then ready for the next opening. Not when a logout has emptied
     * the list, or the next picker has taken it over while this one slid away.
     */
    reset: () => {
      if (queryFor && holdsOwn(store.getState())) store.dispatch(source.actions.request(forPage(queryFor(''), 1)))
    },
  }
}

/** However the picker is left. */
export function useOnClose(onClose: () => void) {
  const latest = useLatest(onClose)
  useEffect(() => () => latest.current(), [latest])
}

/** One text for several lists. */
export const searchAll =
  (...lists: readonly { tab: { onSearch: (term: string) => void } }[]) =>
  (term: string) =>
    lists.forEach(({ tab }) => tab.onSearch(term))

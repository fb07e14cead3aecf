import type { LoadStatus } from '@/ui/kit/useLoad'
import type { PagedListView } from './usePagedList'

/** Lets a `PagedSectionList` show rows that come all at once, by `useLoad`. */
export function wholeList<R>({ isPending, hasLoaded, error, retry }: LoadStatus, rows: readonly R[]): PagedListView<R> {
  const stateWithoutRows = error ? 'failed' : hasLoaded ? 'empty' : 'loading'
  return {
    state: rows.length > 0 ? 'ready' : stateWithoutRows,
    sections: [{ data: rows }],
    isLoading: isPending,
    mayHaveMore: false,
    error,
    onEndReached: () => {},
    onRefresh: retry,
    onRetry: retry,
  }
}

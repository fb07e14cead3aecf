import { useCallback, useLayoutEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { useShowing } from '@/ui/kit/useShowing'

interface Options {
  /** Only when the screen opens, as for a form: not on the way back from each of its pickers. */
  once?: boolean
  /** Also when it has come before. That serves meanwhile, and when the renewal fails. */
  renews?: boolean
}

/** Asks for a list that hasn't come, whenever the screen comes to the front. One that has is never pending or failed. */
export function useReferenceList(list: ReferenceList, { once = false, renews = false }: Options = {}) {
  const store = useStore<RootState>()
  const retry = useCallback(() => {
    if (!list.selectIsLoading(store.getState())) store.dispatch(list.ask())
  }, [list, store])

  const showing = useShowing({ once })
  // Before the first frame, which would show the former failure.
  useLayoutEffect(() => {
    if (showing && (renews || !list.selectHasCome(store.getState()))) retry()
  }, [showing, list, renews, retry, store])

  const hasCome = useSelector(list.selectHasCome)
  const isPending = useSelector((state: RootState) => !hasCome && list.selectIsLoading(state))
  const error = useSelector((state: RootState) => (hasCome || isPending ? undefined : list.selectError(state)))
  return { hasCome, isPending, error, retry }
}

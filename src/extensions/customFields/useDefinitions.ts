import { useCallback, useEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/extensions/customFields/actions'
import { selectDefinitions, selectDefinitionsError, selectIsLoading } from '@/extensions/customFields/selectors'
import type { CustomFieldContext } from '@/records/types/customFields'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** Asks for the definitions of a context, unless they are on their way. */
function useAsk(context: CustomFieldContext) {
  const store = useStore<RootState>()
  return useCallback(() => {
    if (!selectIsLoading(store.getState(), context))
      store.dispatch(actionCreators.fetchCustomFieldDefinitionsRequest({ context }))
  }, [store, context])
}

/**
 * Renews the definitions of a context whenever the screen comes to the front; with `once` only when it opens, as for
 * a form. Those of an earlier time serve meanwhile, so there is an `error` only when there are none at all.
 */
export function useDefinitions(context: CustomFieldContext, { once = false } = {}) {
  const ask = useAsk(context)
  const isWanted = useIsScreenInFront() || once
  useEffect(() => {
    if (isWanted) ask()
  }, [isWanted, ask])

  const areLoaded = useSelector((state: RootState) => selectDefinitions(state)[context] !== undefined)
  const error = useSelector((state: RootState) => (areLoaded ? undefined : selectDefinitionsError(state, context)))
  return { areLoaded, error, retry: ask }
}

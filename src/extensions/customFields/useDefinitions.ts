import { useMemo } from 'react'
import { definitionListOf } from '@/extensions/customFields/selectors'
import type { CustomFieldContext } from '@/records/types/customFields'
import { useReferenceList } from '@/ui/kit/useReferenceList'

/**
 * Renews the definitions of a context whenever the screen comes to the front; with `once` only when it opens, as for
 * a form. Those of an earlier time serve meanwhile, so there is an `error` only when there are none at all.
 */
export function useDefinitions(context: CustomFieldContext, { once = false } = {}) {
  const list = useMemo(() => definitionListOf(context), [context])
  const { hasCome, error, retry } = useReferenceList(list, { once, renews: true })
  return { areLoaded: hasCome, error, retry }
}

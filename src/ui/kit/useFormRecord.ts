import { useState, useSyncExternalStore } from 'react'
import type { RequestActions } from '@/core/kit/requests'
import { countRenewals, watchRenewals } from '@/core/kit/writes'
import type { Identified } from '@/records/types/common'
import { useLoad } from '@/ui/kit/useLoad'
import { type RecordSelector, useStoredRecord } from '@/ui/kit/useStoredRecord'

/**
 * The record of an edit form. Whoever opened the form had just read it, so it is asked again only when a write or the
 * user's absence may have outdated it. The form then takes over what the user hasn't changed.
 */
export function useFormRecord<View extends Identified, P, R>(
  opened: View,
  selectorFor: RecordSelector<View>,
  actions: RequestActions<P, R>,
  request: NoInfer<P>,
): View {
  const [openedAt] = useState(countRenewals)
  const isOutdated = useSyncExternalStore(watchRenewals, () => countRenewals() > openedAt)
  useLoad(actions, request, { once: true, skip: !isOutdated })
  return useStoredRecord(selectorFor, opened.id) ?? opened
}

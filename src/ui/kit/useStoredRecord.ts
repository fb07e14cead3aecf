import { isStored } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import type { Identified } from '@/records/types/common'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

/** Gives nothing, or an empty record, while the store lacks it. */
export type RecordSelector<View> = (id: string) => (state: RootState) => View | Partial<NoInfer<View>> | undefined

/** A record as the store has it. What has been deleted stays on its screen while that slides away. */
export function useStoredRecord<View extends Identified>(selectorFor: RecordSelector<View>, id: string) {
  const stored = useSelectorFor(selectorFor, id)
  return useLastKnown(stored && isStored<View>(stored) ? stored : undefined)
}

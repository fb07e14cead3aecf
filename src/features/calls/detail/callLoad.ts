import { useSelector } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { selectCallLoad } from '@/features/calls/detail/selectors'
import type { Call } from '@/features/calls/types'
import { type RecordLoad, useAwaitsSave } from '@/ui/kit/useRecordLoad'
import { useRenewed } from '@/ui/kit/useRenewed'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'

/** Of the errors of the event and of the call record, the first is told. */
export const firstError = (error: unknown): unknown => [error].flat().find(Boolean)

export interface CallPresses {
  whenRenewed: WhenRenewed<Call>
  loads: ReturnType<typeof useCallLoads>
}

/** The call comes first and its time after it, so that a press on the one needn't wait for the other. */
export function useCallLoads({ id, timeTracking }: Call, load: RecordLoad) {
  const isWaitingForCall = useSelector((state: RootState) => selectCallLoad(state, id).isLoading)
  const isTimeSaved = useAwaitsSave(({ ids }) => timeTracking !== undefined && ids.includes(timeTracking.id))
  const call = {
    ...load,
    isPending: load.isPending && isWaitingForCall,
    error: Array.isArray(load.error) ? firstError(load.error) : undefined,
  }
  return {
    call: useRenewed(call),
    time: useRenewed({ ...load, awaitsSave: load.awaitsSave || isTimeSaved }),
  }
}

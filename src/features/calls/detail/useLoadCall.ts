import { actionCreators } from '@/features/calls/detail/actions'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'

/** Of the errors of the event and of the call record, the first is told. */
export function useLoadCall(id: string, options: { skip: boolean }): LoadStatus {
  const load = useLoad(actionCreators.fetchCallDetail, { id }, options)
  return { ...load, error: [load.error].flat().find(Boolean) ?? null }
}

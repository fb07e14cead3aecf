import { useSelector } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { selectCallLoad } from '@/features/calls/detail/selectors'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'

/** Of the errors of the event and of the call record, the first is told. */
export const firstError = (error: unknown): unknown => [error].flat().find(Boolean)

/**
 * Changes start from the service's latest word: on an old one an edit would write old links back, a call would be logged
 * twice, or its time tracked twice. The call comes first and its time after it, so the one needn't wait for the other.
 * An edit needs only the event.
 */
export function useWhatIsCurrent(id: string, { isPending, error, awaitsSave, isCurrent }: RecordLoad) {
  const isWaitingForCall = useSelector((state: RootState) => selectCallLoad(state, id).isLoading) && isPending
  const [eventError, recordError]: unknown[] = Array.isArray(error) ? error : []
  const event = !awaitsSave && !isWaitingForCall && !eventError
  return { event, call: event && !recordError, time: isCurrent }
}

export type WhatIsCurrent = ReturnType<typeof useWhatIsCurrent>

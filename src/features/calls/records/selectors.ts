/*
 * Reads call records, by their own id or by that of their event.
 */
import type { RootState } from '@/core/root/rootState'

export const selectCallsById = (state: RootState) => state.calls.get('byId')
export const selectCallsByEventId = (state: RootState) => state.calls.get('byEventId')

/**
 * Goes from event to record id to record, and gives undefined when either step finds nothing.
 */
export function selectCallRecordOfEvent(state: RootState, eventId: string) {
  const callId = selectCallsByEventId(state).get(eventId)
  return callId === undefined ? undefined : selectCallsById(state).get(callId)
}

import type { RootState } from '@/core/root/rootState'
import { selectCallLoad } from '@/features/calls/detail/selectors'
import { selectCallRecordOfEvent } from '@/features/calls/records/selectors'
import type { EndedCall } from '@/features/calls/types'
import { selectById as selectEventsById } from '@/records/events/selectors'
import type { CustomerReference } from '@/records/types/common'

/** A call button was pressed, and the phone has reported no call since. */
export const selectIsWaitingForCall = ({ callDetection }: RootState) =>
  callDetection.get('currentCustomer') !== null && callDetection.get('startedAt') === null

/** Nothing for a call that the app did not start. Without a known start, or with one after the end, it took no time. */
export function selectEndedCall({ callDetection }: RootState): (EndedCall & { callId?: string }) | undefined {
  const [startedAt, endedAt] = [callDetection.get('startedAt'), callDetection.get('endedAt')]
  const callee = callDetection.get(startedAt ? 'calledCustomer' : 'currentCustomer')
  if (!callee || !endedAt) return undefined
  const { callId, ...customer } = callee
  return { callId, customer, startedAt: startedAt && startedAt < endedAt ? startedAt : endedAt, endedAt }
}

export function selectIsCallWith(state: RootState, eventId: string, customer: CustomerReference | null) {
  const link = selectEventsById(state).get(eventId)?.links?.[0]
  return customer !== null && link?.type === customer.type && link.id === customer.id
}

/** This planned call is with whom the phone is connected now. */
export const selectIsOnThePhone = (state: RootState, eventId: string) =>
  state.callDetection.get('startedAt') !== null &&
  selectIsCallWith(state, eventId, state.callDetection.get('calledCustomer'))

/** When its last reading has failed, it may have been logged since. */
export function selectIsStillToDo(state: RootState, eventId: string) {
  const record = selectCallRecordOfEvent(state, eventId)
  return !Array.isArray(selectCallLoad(state, eventId).error) && record !== undefined && !record.completed
}

import type { RootState } from '@/core/root/rootState'
import type { EndedCall } from '@/features/calls/types'

/** A call button was pressed, and the phone has reported no call since. */
export const selectIsWaitingForCall = ({ callDetection }: RootState) =>
  callDetection.get('currentCustomer') !== null && callDetection.get('startedAt') === null

/** Nothing for a call that the app did not start. Without a known start, or with one after the end, it took no time. */
export function selectEndedCall({ callDetection }: RootState): EndedCall | undefined {
  const [startedAt, endedAt] = [callDetection.get('startedAt'), callDetection.get('endedAt')]
  const customer = callDetection.get(startedAt ? 'calledCustomer' : 'currentCustomer')
  if (!customer || !endedAt) return undefined
  return { customer, startedAt: startedAt && startedAt < endedAt ? startedAt : endedAt, endedAt }
}

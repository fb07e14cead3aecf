import { requestActions } from '@/core/kit/requests'
import type { Identified } from '@/records/types/common'

export const actionCreators = {
  /** Takes the event's id. Where the event or the call record can't be had, its failure carries both their errors. */
  fetchCallDetail: requestActions<Identified, readonly string[]>({
    domain: 'calendar-events',
    action: 'calendar-events-call-detail',
  }),
}

import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { CallOutcome } from '@/records/types/calendar'

export const actionCreators = {
  /** Its success: also takes the outcomes that come with a call. */
  fetchCallOutcomesList: requestActions<void, Collection<CallOutcome>>({
    domain: 'call-outcomes',
    action: 'call-outcomes-list',
  }),
}

import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { CallOutcome } from '@/records/types/calendar'

export const actionCreators = {
  fetchCallOutcomesList: requestActions<void, Collection<CallOutcome>>({
    domain: 'call-outcomes',
    action: 'call-outcomes-list',
  }),
  /** Those that come with a call. The account may no longer offer them. */
  storeCallOutcomes: creator<Collection<CallOutcome>>(
    createDomainActionString({ domain: 'call-outcomes', action: 'call-outcomes-store' }),
  ),
}

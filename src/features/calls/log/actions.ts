import { requestActions } from '@/core/kit/requests'
import type { LoggedCall, PhoneCallTimes } from '@/features/calls/types'
import type { CustomerReference } from '@/records/types/common'

export interface CompleteCall extends PhoneCallTimes {
  readonly event_id: string
  readonly outcome_id?: string
  readonly outcome_summary?: string
}

export interface CreateAndCompleteCall extends Required<PhoneCallTimes> {
  readonly outcome: { readonly id?: string; readonly summary?: string }
  readonly customer: CustomerReference
}

const domain = 'calls'

export const actionCreators = {
  completeCall: requestActions<CompleteCall, LoggedCall>({ domain, action: 'complete-call' }),
  /** For a phone call that wasn't planned: its event is made first. */
  createAndCompleteCall: requestActions<CreateAndCompleteCall, LoggedCall>({
    domain,
    action: 'create-and-complete-call',
  }),
}

/*
 * Defines the two requests for logging a call: one completes an event that exists, the other makes
 * the event as well. Both answer with an id.
 */
import type { api } from '@/core/api/api'
import { requestActions } from '@/core/kit/requests'
import type { EndedCall } from '@/features/calls/types'
import type { Identified } from '@/records/types/common'

type CompleteCall = Parameters<typeof api.calls.complete>[0]

/**
 * The outcome goes without `event_id`, since there is no event yet when this is sent; the flow
 * adds it.
 */
export interface CreateAndCompleteCall extends EndedCall {
  readonly outcome: Omit<CompleteCall, 'event_id'>
}

const domain = 'calls'

export const actionCreators = {
  completeCall: requestActions<CompleteCall, Identified>({ domain, action: 'complete-call' }),
  /** For a phone call that wasn't planned: its event is made first. */
  createAndCompleteCall: requestActions<CreateAndCompleteCall, Identified>({
    domain,
    action: 'create-and-complete-call',
  }),
}

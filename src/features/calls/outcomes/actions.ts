/*
 * Defines the actions for loading the list of call outcomes: a request without a payload, a
 * success with the collection and a failure with the error.
 */
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { CallOutcome } from '@/records/types/calendar'

/**
 * Taken by position, so the order of the names matters.
 */
const [request, success, failure] = createRequestActionStrings({
  domain: 'call-outcomes',
  action: 'call-outcomes-list',
})

export const actionCreators = {
  fetchCallOutcomesListRequest: creator(request),
  /** Also takes the outcomes that come with a call. */
  fetchCallOutcomesListSuccess: creator<Collection<CallOutcome>>(success),
  fetchCallOutcomesListFailure: creator<unknown>(failure),
}

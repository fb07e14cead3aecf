import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { PhoneCall } from '@/records/types/calendar'

const [, listSuccess] = createRequestActionStrings({ domain: 'calls', action: 'calls-list' })

export const actionCreators = {
  fetchCallsSuccess: creator<Collection<PhoneCall>>(listSuccess),
}

import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import type { PhoneCall } from '@/records/types/calendar'

const [, infoSuccess] = createRequestActionStrings({ domain: 'calls', action: 'calls-info' })
const [, listSuccess] = createRequestActionStrings({ domain: 'calls', action: 'calls-list' })

export const actionCreators = {
  fetchCallSuccess: creator<PhoneCall>(infoSuccess),
  fetchCallsSuccess: creator<Collection<PhoneCall>>(listSuccess),
  /** For a record that doesn't name its event. Only here is `callId` the record's own id. */
  linkCallToEvent: creator<{ callId: string; eventId: string }>(
    createDomainActionString({ domain: 'calls', action: 'calls-link-to-event' }),
  ),
}

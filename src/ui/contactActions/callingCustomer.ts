import { creator } from '@/core/kit/actions'
import type { CustomerReference } from '@/records/types/common'

/**
 * Marks whom a phone call that starts now is for, so that the app can offer to log it once it has ended. Null takes the
 * mark away: the user was asked, and did not call.
 */
export const setCurrentCustomer = creator<CustomerReference | null>(
  'Brevano/calendar-events/calendar-events-call-detection-set-current-customer',
)

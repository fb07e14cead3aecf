import { type Callee, actionCreators as callDetection } from '@/core/callDetection/actions'
import { dispatch } from '@/core/store'
import { contactPerson, ContactType } from './contactPerson'

/**
 * Calls one of the numbers that are there, and notes whom the call is for, so that it can be logged once it has ended.
 * When the user doesn't go on the note is taken back: the next call may be for anybody.
 */
export function callCustomer(numbers: readonly (string | null | undefined)[], customer?: Callee | null) {
  const unmark = customer ? () => dispatch(callDetection.setCurrentCustomer(null)) : undefined
  const known = numbers.flatMap((number) => number || [])
  contactPerson(known, ContactType.Call, { onCancel: unmark })
  if (customer) dispatch(callDetection.setCurrentCustomer(customer))
}

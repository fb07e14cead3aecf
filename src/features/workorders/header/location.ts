/*
 * Finds the address where the work for a customer is done, by fetching the customer and choosing
 * among its addresses. Contacts and companies are fetched in their own ways but come back as the
 * same kind of list. A failed fetch gives no list, and ends in null just like a customer without a
 * fitting address.
 */
import type { Flow } from '@/core/kit/flow'
import { handleFetchCompany } from '@/records/companies/flow'
import { handleFetchContact } from '@/records/contacts/flow'
import type { Address, AddressEntry, AddressType, CustomerReference } from '@/records/types/common'

/** Where the customer is visited, else where it resides. Nowhere when the customer can't be fetched. */
export function* detectCustomerLocation(customer: CustomerReference): Flow<Address | null> {
  const addresses = yield* fetchAddresses(customer)
  // Of several addresses of one type the last counts: with visiting, primary, visiting it is the
  // third. Other types, such as invoicing, are never used.
  const lastOf = (type: AddressType) => addresses?.findLast((entry) => entry.type === type)?.address
  return lastOf('visiting') ?? lastOf('primary') ?? null
}

function* fetchAddresses({ type, id }: CustomerReference): Flow<readonly AddressEntry[] | undefined> {
  if (type === 'contact') {
    const result = yield* handleFetchContact({ payload: id })
    return 'error' in result ? undefined : result.contact.addresses
  }
  const result = yield* handleFetchCompany({ payload: id })
  return 'error' in result ? undefined : result.company.addresses
}

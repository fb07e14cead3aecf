import type { WorkOrderPlace } from '@/core/api/fields'
import type { Flow } from '@/core/kit/flow'
import { handleFetchCompany } from '@/records/companies/flow'
import { handleFetchContact } from '@/records/contacts/flow'
import type { Address, AddressEntry, AddressType, CustomerReference } from '@/records/types/common'
import { NO_COUNTRY } from '@/ui/addresses/addressTexts'

/** An address as the service takes the place of a work order: what is empty is an empty text. */
export const formatLocation = (address: Address): WorkOrderPlace =>
  Object.fromEntries(
    Object.entries(address).map(([field, value]) => [field, value || (field === 'country' ? NO_COUNTRY : '')]),
  )

/** The same for the editor, where no area is no text. */
export function toShownLocation(address: Address): Address {
  const { area_level_two: area, ...texts } = formatLocation(address)
  return area ? { ...texts, area_level_two: area } : texts
}

/** Where the customer is visited, else where it resides. Nowhere when the customer can't be fetched. */
export function* detectCustomerLocation(customer: CustomerReference): Flow<Address | null> {
  const addresses = yield* fetchAddresses(customer)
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

import { getCountryNameForCode } from '@/localisation/countries'
import { translate } from '@/localisation/translate'
import type { Address, AddressEntry } from '@/records/types/common'

type MaybeAddress = Address | null | undefined

/** The code that stands for "no country chosen". */
export const NO_COUNTRY = 'ZZ'

/** Whether there is nothing to find the place by. The country alone doesn't count. */
export const isEmpty = (address: MaybeAddress): boolean => !address?.line_1 && !address?.postal_code && !address?.city

/** Whether anything was filled in, be it the country. */
export const addressNotEmpty = (address: MaybeAddress): boolean => !isEmpty(address) || Boolean(address?.country)

export function addressTitleBasedOnType(type: string | null | undefined = ''): string {
  switch (type?.toLowerCase()) {
    case 'delivery':
      return translate('communication.delivery_address')
    case 'invoicing':
      return translate('communication.invoicing_address')
    case 'visiting':
      return translate('communication.visiting_address')
    default:
      return translate('communication.primary_address')
  }
}

const join = (parts: readonly (string | null | undefined)[], separator: string) => parts.filter(Boolean).join(separator)

/** Street and city on one line; null when there is neither. */
export const getAddressText = (address: MaybeAddress): string | null =>
  join([address?.line_1, address?.city], ', ') || null

/** The address as people read it, over several lines. A level-two area, such as a province, has a line of its own. */
export function getFullAddressText(address: MaybeAddress, area: { readonly name?: string | null } | null = null) {
  if (!address) return null
  const place = join([address.postal_code, address.city], ' ')
  const country = address.country === NO_COUNTRY ? '' : address.country
  const lines = area?.name
    ? [address.line_1, place, join([area.name, country], ', ')]
    : [address.line_1, join([place, country], ', ')]
  return join([address.addressee, join(lines, ',\n')], '\n')
}

/** Street, place and country on a line each. The country has its English name, whoever reads it. */
export function createAddress(address: MaybeAddress): string | null {
  if (!address || !addressNotEmpty(address)) return null
  const place = join([address.postal_code, address.city], ' ')
  return join([address.line_1, place, address.country && getCountryNameForCode(address.country)], '\n')
}

/** Short texts of an address, or of one that is a text already, and then of a record's further addresses. */
export function createAddresses(
  address: MaybeAddress | string,
  entity?: { readonly [Name in `${'delivery' | 'invoice' | 'visiting'}_address`]?: MaybeAddress } | null,
): (string | null)[] {
  if (typeof address !== 'string' && isEmpty(address)) return []
  const further = [entity?.delivery_address, entity?.invoice_address, entity?.visiting_address].filter(addressNotEmpty)
  return [typeof address === 'string' ? address : getAddressText(address), ...further.map(getAddressText)]
}

export function isAddressValidForAPI(entry: Partial<AddressEntry> | null | undefined): boolean {
  const { addressee, line_1, postal_code, city, country } = entry?.address ?? {}
  return addressee !== null && Boolean(line_1 && postal_code && city && country)
}

/*
 * Turns stored addresses into text for reading and into the input that the service takes, and
 * looks up the country of a primary address. Where a list may be null or undefined, it counts as
 * empty.
 */
import type { AddressInput } from '@/core/api/fields'
import type { Address, AddressEntry, AddressType } from '@/records/types/common'

export type AddressWithText = AddressEntry & { readonly fullAddress: string }

export const mapImmutableAddresses = (addresses: readonly AddressEntry[] | null | undefined): AddressWithText[] =>
  (addresses ?? []).map((entry) => ({ ...entry, fullAddress: writeAddress(entry.address) }))

/**
 * Missing parts become empty but the separators stay: with only the city "Gent" the text is a line
 * break, a space, "Gent", a comma and a space.
 */
const writeAddress = ({ line_1, postal_code, city, country }: Address) =>
  `${line_1 ?? ''}\n${postal_code ?? ''} ${city ?? ''}, ${country ?? ''}`

/**
 * Gives undefined, not null, when there is no area. formatAddressValues writes the key
 * area_level_two_id even then.
 */
export const areaIdOf = ({ area_level_two: area }: Address) => (area ? area.id : undefined)

/** The addresses of a form as the service takes them. */
export const formatAddressValues = (addresses: readonly AddressEntry[] | null | undefined): AddressInput[] =>
  (addresses ?? []).map(({ type, address: { addressee, area_level_two, ...address } }) => ({
    type: type.toLowerCase() as AddressType,
    address: {
      ...address,
      ...(type !== 'primary' && { addressee }),
      area_level_two_id: areaIdOf({ area_level_two }),
    },
  }))

/** One line an address. */
export const mapAddressesToStrings = (addresses: readonly AddressEntry[]): string[] =>
  addresses.map(({ address }) =>
    Object.values(address)
      .filter((part) => part && typeof part === 'string')
      .join(', '),
  )

/** The country of the first primary address that lies in one of the countries, or false. */
export const findIdentificationCountry = (
  addresses: readonly AddressEntry[] | null | undefined,
  countries: readonly string[],
): string | false =>
  addresses?.find(({ type, address }) => type === 'primary' && countries.includes(address.country ?? ''))?.address
    .country || false

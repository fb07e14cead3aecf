/*
 * Picks, reshapes and completes the addresses that hang on a contact or company. The getters find
 * the first usable address of a type; the mappers turn a record's entries into ones with an
 * addressee or with a text to show. What counts as empty is left to `isEmpty`, so that choosing
 * and showing follow one rule.
 */
import { getEntityName } from '@/core/users/entityName'
import type { Address, AddressEntry, AddressType } from '@/records/types/common'
import { createAddress, isEmpty } from './addressTexts'

type Entries = readonly AddressEntry[] | null | undefined

/**
 * Compares types exactly, so 'Primary' is not found as 'primary'. Null entries are passed over.
 */
export const firstOfType = <T extends { readonly type: string }>(
  list: readonly (T | null | undefined)[],
  type: string,
) => list.find((entry) => entry?.type === type) ?? undefined

/**
 * Empty addresses go before the search: otherwise a blank first entry would hide a filled one of
 * the same type behind it.
 */
const addressOfType = (type: AddressType) => (addresses: Entries) =>
  firstOfType(
    (addresses ?? []).filter(({ address }) => !isEmpty(address)),
    type,
  )

export const getPrimaryAddress = addressOfType('primary')
export const getInvoicingAddress = addressOfType('invoicing')
export const getDeliveryAddress = addressOfType('delivery')
export const getVisitingAddress = addressOfType('visiting')

/** Drops 0 and false too. */
export const removeNullEntriesFromObject = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as Partial<T>

/** Knows street, place, country and addressee, and leaves out what is empty. */
export function newAddressObject(type?: AddressType | null, fields?: Address | null, addressee?: string | null) {
  if (!type || !fields) return undefined
  const { line_1, city, postal_code, country } = fields
  // A missing addressee is dropped like any empty field, so the key is absent rather than
  // undefined.
  return { type, address: removeNullEntriesFromObject({ line_1, city, postal_code, country, addressee }) }
}

type Owner = Parameters<typeof getEntityName>[0] & { readonly addresses?: Entries }

/** Any address but the primary one is for somebody: unless it says whom, for its owner. */
export function mapAddressesToArray(entity: Owner, entityType: 'contact' | 'company') {
  // Both names are worked out and `entityType` picks one; a company without a name gives ''.
  const owner = { contact: getEntityName(entity), company: entity.name ?? '' }[entityType]
  return entity.addresses?.map(({ type, address: { addressee, ...address } }) => ({
    type: type.toLowerCase() as AddressType,
    address: type.toLowerCase() === 'primary' ? address : { ...address, addressee: addressee || owner },
  }))
}

/** Adds to each address the lines that show it. */
export const mapAddresses = (addresses: Entries) =>
  addresses?.length
    ? addresses.map(({ type, address }) => ({ type, address, fullAddress: createAddress(address) }))
    : undefined

/**
 * A function, so that each caller gets an object of its own. With only the country set, `isEmpty`
 * still holds for it.
 */
export const defaultAddressState = (): Address => ({
  addressee: null,
  line_1: null,
  city: null,
  postal_code: null,
  country: 'BE',
})

import { addressTypes } from '@/records/customers/customerTypes'
import type { AddressWithText } from '@/records/kit/addresses'
import type { Address, AddressEntry, AddressType } from '@/records/types/common'
import { getFullAddressText, NO_COUNTRY } from '@/ui/addresses/addressTexts'

/** A place that belongs to no contact or company, such as a work order's, has no type. */
export interface EditedAddress {
  readonly type?: AddressType
  readonly address?: Address | null
}

export interface AddressEditorParams {
  /** Only chooses the title. */
  edit?: boolean
  /** What the editor starts from, and what "Save" replaces in the list. */
  address?: EditedAddress | null
  linkedAddresses: readonly (EditedAddress | null | undefined)[]
  /** Says which switch of the account offers the province. Default: that for companies. */
  forType?: 'contact' | 'company'
  hideAddressType?: boolean
  /** Gets the whole new list, with the edited address last. The editor stays open: the caller closes it. */
  onUpdateAddress: (addresses: AddressEntry[]) => void
}

type List = AddressEditorParams['linkedAddresses']

/** A list holds one address of each type at most. */
export const freeAddressTypes = (list: List) =>
  Object.values(addressTypes).filter((type) => !list.some((entry) => entry?.type === type))

export const startOfEditing = (
  edited: EditedAddress | null | undefined,
  list: List,
  country: string,
): AddressEntry => ({
  ...edited,
  type: edited?.type ?? freeAddressTypes(list)[0] ?? addressTypes.PRIMARY,
  address: { addressee: '', line_1: '', postal_code: '', city: '', country, ...edited?.address },
})

/** The list after "Save". What the editor has no row for is carried over. */
export function withSavedAddress(list: List, edited: EditedAddress | null | undefined, values: AddressEntry) {
  const { addressee, line_1, postal_code, city, country, area_level_two } = values.address
  const saved: AddressWithText = {
    ...values,
    address: {
      ...values.address,
      addressee: addressee || '',
      line_1: line_1 || '',
      postal_code: postal_code || '',
      city: city || '',
      country: country || NO_COUNTRY,
      area_level_two: area_level_two || '',
    },
    fullAddress: getFullAddressText(values.address) ?? '',
  }
  const replaced =
    edited && (list.includes(edited) ? edited : list.find((entry) => entry && entry.type === edited.type))
  return [...list.filter((entry) => entry !== replaced).filter(isEntry), saved]
}

const isEntry = (entry: List[number]): entry is AddressEntry => Boolean(entry?.type && entry.address)

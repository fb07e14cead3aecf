/*
 * Holds a location that is either a customer's address or a typed one, and writes it out on one
 * row. The address lives with the caller, while the customer it belongs to is state here and
 * decides which row shows. Both change together in `moveTo`, so that the name on the row matches
 * the address under it.
 */
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { Address, CustomerReference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'
import type { Binding } from '../kit/types'
import { SelectRow } from '../select/SelectRow'
import { LocationTypeRow } from './LocationTypeRow'
import { openAddressEditor } from './openAddressEditor'

interface LocationPickerProps extends Binding<Address, Address | null> {
  /** The customer that the form starts from. */
  selectedCustomer: CustomerReference | null | undefined
}

/**
 * Not every kind of customer has an `address` property, so `in` has to come before reading it.
 */
const ownAddress = (customer?: Customer) => (customer && 'address' in customer ? customer.address : undefined)

/**
 * Missing parts leave their separators standing: with only the city "Luik" the text is ",  Luik,
 * ".
 */
const writeLocation = ({ line_1, postal_code, city, country }: Address) =>
  `${line_1 ?? ''}, ${postal_code ?? ''} ${city ?? ''}, ${country ?? ''}`

/** An address that is a customer's, or typed. No form has it at present: a meeting's location is free text. */
export function LocationPicker({ value, onChange, selectedCustomer }: LocationPickerProps) {
  const first = useSelector(customerByIdAndTypeSelectorFactory(selectedCustomer))
  // Read at the first render only: a later change of `selectedCustomer` doesn't move the location.
  const [customer, setCustomer] = useState(ownAddress(first) ? first : undefined)

  // Without an `owner` the location counts as typed, and the customer is forgotten. A customer
  // without any address gives null.
  function moveTo(address: Address | null | undefined, owner?: Customer) {
    setCustomer(owner)
    onChange(address ?? null)
  }

  const typeAddress = () =>
    openAddressEditor({
      address: customer ? null : { address: value },
      linkedAddresses: [],
      hideAddressType: true,
      // The editor started from an empty list, so the saved address is its first entry. Until this
      // runs the customer stays, and closing the editor changes nothing.
      onUpdateAddress: ([entry]) => moveTo(entry?.address),
    })

  const place = { text: value && writeLocation(value), numberOfLines: 2 }
  return (
    <>
      <LocationTypeRow
        customer={customer}
        onCustomer={(picked) => moveTo(ownAddress(picked) ?? picked.addresses[0]?.address, picked)}
        onAddress={typeAddress}
      />
      {customer ? (
        <SelectRow {...place} label={getEntityName(customer)} icon={null} />
      ) : (
        <SelectRow {...place} label={translate('communication.address')} onPress={typeAddress} />
      )}
    </>
  )
}

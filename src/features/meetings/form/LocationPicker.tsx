/*
 * Edits a location as text, typed in or taken from a customer's address. The form holds nothing
 * but the text; the customer is local state that decides whether a fixed row or a text field is
 * shown.
 */
import { useState } from 'react'
import { getEntityName } from '@/core/users/entityName'
import { LocationTypeRow } from '@/forms/addresses/LocationTypeRow'
import { TextField } from '@/forms/fields/TextField'
import type { Binding } from '@/forms/kit/types'
import { SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import type { Customer } from '@/records/types/people'
import { getFullAddressText } from '@/ui/addresses/addressTexts'

/** A meeting's location is free text. A customer's address only fills it in; who that was isn't saved. */
export function LocationPicker(binding: Binding<string>) {
  const { value, onChange } = binding
  const [customer, setCustomer] = useState<Customer>()

  function takeAddressOf(picked: Customer) {
    // Leaves the former text and customer as they were when there is no address to take.
    if (!picked.primary_address) return
    setCustomer(picked)
    onChange(getFullAddressText(picked.primary_address) ?? '')
  }
  // Clears the text too, so an address that was taken over can't be edited by hand.
  function startTyping() {
    setCustomer(undefined)
    onChange('')
  }
  return (
    <>
      <LocationTypeRow customer={customer} onCustomer={takeAddressOf} onAddress={startTyping} />
      {customer ? (
        <SelectRow label={getEntityName(customer)} text={value} numberOfLines={2} icon={null} />
      ) : (
        <TextField {...binding} placeholder={translate('location.add_address')} multiline />
      )}
    </>
  )
}

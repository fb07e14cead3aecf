/*
 * Lets the user fill in one address and hands the caller its whole list back with that address in
 * it. `startOfEditing` makes the first values out of the address, the list and the primary
 * department's country; from there the fields write into the form's own state. Only a submit turns
 * that state into a list, through `withSavedAddress`, after which `onUpdateAddress` gets it and
 * the screen closes. Cancelling therefore leaves the caller's list as it was.
 */
import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { translate } from '@/localisation/translate'
import { addressTypes } from '@/records/customers/customerTypes'
import { accountDefaults, selectPrimaryDepartmentCountry } from '@/records/departments/selectors'
import type { AddressEntry } from '@/records/types/common'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { TextField } from '../fields/TextField'
import { formOf } from '../formOf'
import { FormScreen } from '../FormScreen'
import { FormSection } from '../FormSection'
import { SelectAddressType, SelectAreaLevelTwoField, SelectCountryField } from './addressFields'
import { type AddressEditorParams, freeAddressTypes, startOfEditing, withSavedAddress } from './editing'

/**
 * Paths start at the entry, not at the address inside it: hence `address.city` beside a plain
 * `type`.
 */
const { Field, useValue } = formOf<AddressEntry>()

/**
 * Any other code hides the province row, and so does the empty string that stands in for a country
 * not yet chosen.
 */
const COUNTRIES_WITH_AREAS = ['BE', 'NL', 'FR', 'ES', 'IT']

const AREA_FLAGS = {
  contact: FEATURE_FLAG_KEYS.CONTACT_AREA_LEVEL_TWO,
  company: FEATURE_FLAG_KEYS.COMPANY_AREA_LEVEL_TWO,
}

/** Adds or edits one address of its caller's list. It checks nothing: any part may stay empty. */
export function LinkAddressesModal(props: AddressEditorParams) {
  const { edit, address, linkedAddresses, onUpdateAddress } = props
  const country = useSelector(selectPrimaryDepartmentCountry)
  const close = useCloseScreen()
  return (
    <FormScreen
      title={translate(edit ? 'contact.edit_address' : 'contact.add_address')}
      initialValues={startOfEditing(address, linkedAddresses, country)}
      onSubmit={(values) => {
        // The address as it was before editing goes along, since it tells which entry the new
        // values replace. For a new address there is none, and the list grows by one.
        onUpdateAddress(withSavedAddress(linkedAddresses, address, values))
        close()
      }}
    >
      <AddressFields {...props} />
      {!edit && <ListMissing list={accountDefaults} />}
    </FormScreen>
  )
}

function AddressFields({ linkedAddresses, hideAddressType, forType = 'company' }: AddressEditorParams) {
  const offersAreas = useFeatureFlag(AREA_FLAGS[forType])
  // Follows the type while it is being changed, so the addressee's row comes and goes. Hiding the
  // row doesn't empty its value: an addressee typed for a delivery address is still saved after a
  // switch to primary.
  const isPrimary = useValue(({ type }) => type === addressTypes.PRIMARY)
  // Picking another country also empties the province, which belongs to the old one. That step
  // spreads the address from the form's state at that moment, as an older copy would undo the
  // other fields.
  const country = useValue(({ address }) => address.country) ?? ''
  return (
    <FormSection>
      {!hideAddressType && (
        <Field
          name="type"
          as={SelectAddressType}
          label={translate('addresses.address_type')}
          freeTypes={freeAddressTypes(linkedAddresses)}
        />
      )}
      {!isPrimary && <Field name="address.addressee" as={TextField} label={translate('addresses.address_name')} />}
      <Field name="address.line_1" as={TextField} label={translate('communication.street')} />
      <Field name="address.postal_code" as={TextField} label={translate('communication.zip_code')} />
      <Field name="address.city" as={TextField} label={translate('communication.city')} />
      {offersAreas && COUNTRIES_WITH_AREAS.includes(country) ? (
        <Field
          name="address.area_level_two"
          as={SelectAreaLevelTwoField}
          label={translate('communication.area_level_two')}
          country={country}
        />
      ) : null}
      <Field
        name="address.country"
        as={SelectCountryField}
        label={translate('communication.country')}
        afterChange={(_country, form) =>
          form.change('address', { ...form.getState().values.address, area_level_two: null })
        }
      />
    </FormSection>
  )
}

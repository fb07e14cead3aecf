/*
 * Three form rows that let the user choose instead of type: an address type, a country and a
 * province. Each turns its `value` into a readable text, opens a sheet or a screen on a press, and
 * passes the choice to `onChange` as a type, a code or a reference. None keeps the choice itself,
 * so the text changes only when the form hands the new value back.
 */
import { useEffect, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserISO6391, selectCurrentUserLocale } from '@/core/users/selectors'
import { mapCountriesForDeviceLanguage } from '@/localisation/countries'
import { translate } from '@/localisation/translate'
import { showActionSheet } from '@/platform/dialogs'
import { actionCreators } from '@/records/areas/actions'
import { areaLevelTwoByIdSelectorFactory } from '@/records/areas/selectors'
import { addressTypes } from '@/records/customers/customerTypes'
import { areaIdOf } from '@/records/kit/addresses'
import type { Address, AddressType, Reference } from '@/records/types/common'
import { addressTitleBasedOnType } from '@/ui/addresses/addressTexts'
import type { FieldProps } from '../kit/types'
import { SelectRow } from '../select/SelectRow'

/** Offers those of the free types that the address doesn't have. */
export function SelectAddressType(props: FieldProps<AddressType> & { freeTypes: readonly AddressType[] }) {
  const { onChange, freeTypes } = props
  // An address without a type counts as primary, both in the text and in what the sheet leaves
  // out.
  const current = props.value ?? addressTypes.PRIMARY
  const choose = () =>
    showActionSheet({
      title: translate('addresses.address_type'),
      options: freeTypes
        .filter((type) => type !== current)
        .map((type) => ({ text: addressTitleBasedOnType(type), onPress: () => onChange(type) })),
      cancelText: translate('alert.cancel'),
    })
  return <SelectRow {...props} text={addressTitleBasedOnType(current)} icon={icons.chevronDown} onPress={choose} />
}

/** A country, by its code. */
export function SelectCountryField(props: FieldProps<string>) {
  const { label, value, onChange } = props
  const locale = useSelector(selectCurrentUserLocale)
  // Built once per mounted row, as the initializer of the state; a locale that changes later
  // doesn't rebuild it.
  const [countryList] = useState(() => mapCountriesForDeviceLanguage(locale))
  // The list is a plain object, so `hasOwn` keeps inherited names such as "constructor" from
  // passing for a code. A code that the list lacks leaves the row without a name.
  const name = value && Object.hasOwn(countryList, value) ? countryList[value] : undefined
  // The chosen country comes back as a pair such as `['DE', 'Germany']`, of which only the code is
  // kept. The screen is given the current country by its name, not its code.
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_COUNTRIES_SELECT,
      params: { countryList, selectedCountry: name, onSelectCountry: ([code]) => onChange(code) },
    })
  return (
    <SelectRow
      {...props}
      label={label || translate('communication.choose_country')}
      text={name}
      icon={icons.chevronDown}
      onPress={open}
    />
  )
}

/**
 * What is read and what is written differ: a choice is written as a reference or null, whatever
 * form the stored value has.
 */
type AreaProps = FieldProps<Address['area_level_two'], Reference<'area_level_two'> | null> & { country: string }

/** A province of one country, whose provinces it asks for. */
export function SelectAreaLevelTwoField(props: AreaProps) {
  const { value, onChange, country } = props
  const dispatch = useDispatch()
  const language = useSelector(selectCurrentUserISO6391) ?? 'en'
  // `areaIdOf` expects an address, so the bare value is wrapped in one. As long as the store
  // doesn't know the area, the row has no text.
  const area = useSelector(areaLevelTwoByIdSelectorFactory(areaIdOf({ area_level_two: value })))
  // Asks again whenever the country or the language changes while the row is mounted.
  useEffect(() => {
    dispatch(actionCreators.fetchAreaLevelTwoList.request({ country, language }))
  }, [dispatch, country, language])
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_AREA_LEVEL_TWO_SELECT,
      params: {
        selectedAreaLevelTwo: area,
        selectedCountryCode: country,
        // An empty choice is passed on as it is, which clears the province; otherwise the entry's
        // first element is the id.
        onSelectAreaLevelTwo: (entry) => onChange(entry && { type: 'area_level_two', id: entry[0] }),
      },
    })
  return <SelectRow {...props} text={area?.name} icon={icons.chevronDown} onPress={open} />
}

/*
 * Lets the user choose one country from a record of codes and names. The caller gets the chosen
 * pair of code and name, but hands in the present choice as a name alone.
 */
import { useState } from 'react'
import { translate } from '@/localisation/translate'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import { holdsText } from '@/pickers/holdsText'
import type { CountryName, SelectCountryParams } from '@/pickers/params'

type Entry = readonly [code: string, name: CountryName]

/**
 * The present choice is left out by strict comparison, so one with several names must be the very
 * array that `countryList` holds.
 */
export function CountryPicker({ countryList, selectedCountry, onSelectCountry }: SelectCountryParams) {
  // Undefined means that nobody has searched yet. An empty text counts as a search, so countries
  // with several names stay out after it.
  const [searchText, setSearchText] = useState<string>()
  // A country that goes by several names is offered only until the first search.
  const data = Object.entries(countryList)
    .filter(([, name]) => name !== selectedCountry)
    .filter(([, name]) => searchText === undefined || (typeof name === 'string' && holdsText(name, searchText)))
  return (
    <SingleSelect<Entry, CountryName>
      title={translate('communication.choose_country')}
      tabs={{ countries: { data, renderItem: renderCountry, onSearch: setSearchText } }}
      onSelect={(entry) => entry && onSelectCountry(entry)}
      selectedItem={selectedCountry}
      renderSelectedItem={(name) => <PinnedRow title={textOf(name)} />}
    />
  )
}

const textOf = (name: CountryName) => (typeof name === 'string' ? name : name.join(', '))

const renderCountry = ([, name]: Entry) => <PickerRow title={textOf(name)} />

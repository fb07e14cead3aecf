import { useMemo, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import { holdsText } from '@/pickers/holdsText'
import type { SelectAreaLevelTwoParams } from '@/pickers/params'
import { actionCreators } from '@/records/areas/actions'
import { selectAreaLevelTwosByCountryByIdFactory, selectAreaLevelTwoState } from '@/records/areas/selectors'

type Entry = readonly [id: string, name: string]

/** The provinces of one country. The address editor has asked for them; those that come late join the list. */
export function SelectAreaLevelTwoModal(props: SelectAreaLevelTwoParams) {
  const { selectedCountryCode, selectedAreaLevelTwo, onSelectAreaLevelTwo } = props
  const areas = useSelector(
    useMemo(() => selectAreaLevelTwosByCountryByIdFactory(selectedCountryCode), [selectedCountryCode]),
  )
  const [searchText, setSearchText] = useState('')
  const status = useAreasStatus(selectedCountryCode)

  const data = without([...areas.values()], selectedAreaLevelTwo)
    .filter(({ name }) => name && holdsText(name, searchText))
    // By character code: accented letters come after z.
    .sort((one, other) => (one.name > other.name ? 1 : -1))
    .map(({ id, name }): Entry => [id, name])
  return (
    <SingleSelect
      title={translate('communication.choose_area_level_two')}
      tabs={{ areas: { ...status, data, renderItem: renderArea, onSearch: setSearchText } }}
      onSelect={onSelectAreaLevelTwo}
      selectedItem={selectedAreaLevelTwo}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name} onClear={clear} />}
    />
  )
}

/** A list that is still on its way, or couldn't be had, must not read as a country without provinces. */
function useAreasStatus(country: string | null | undefined) {
  const dispatch = useDispatch()
  const language = useSelector(selectCurrentUserISO6391) ?? 'en'
  const areas = useSelector(selectAreaLevelTwoState)
  if (!country || areas.get('requestedCountries').includes(country)) return {}
  const error = areas.get('errorsByCountry').get(country)
  return {
    isLoading: !error,
    error,
    onRetry: () => dispatch(actionCreators.fetchAreaLevelTwoList.request({ country, language })),
  }
}

const renderArea = ([, name]: Entry) => <PickerRow title={name} />

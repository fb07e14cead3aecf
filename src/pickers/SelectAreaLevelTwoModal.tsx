import { useMemo, useState } from 'react'
import { useSelector } from 'react-redux'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import { holdsText } from '@/pickers/holdsText'
import type { SelectAreaLevelTwoParams } from '@/pickers/params'
import { selectAreaLevelTwosByCountryByIdFactory } from '@/records/areas/selectors'

type Entry = readonly [id: string, name: string]

/** The provinces of one country. The address editor has asked for them; those that come late join the list. */
export function SelectAreaLevelTwoModal(props: SelectAreaLevelTwoParams) {
  const { selectedCountryCode, selectedAreaLevelTwo, onSelectAreaLevelTwo } = props
  const areas = useSelector(
    useMemo(() => selectAreaLevelTwosByCountryByIdFactory(selectedCountryCode), [selectedCountryCode]),
  )
  const [searchText, setSearchText] = useState('')

  const data = without([...areas.values()], selectedAreaLevelTwo)
    .filter(({ name }) => name && holdsText(name, searchText))
    // By character code: accented letters come after z.
    .sort((one, other) => (one.name > other.name ? 1 : -1))
    .map(({ id, name }): Entry => [id, name])
  return (
    <SingleSelect
      title={translate('communication.choose_area_level_two')}
      tabs={{ areas: { data, renderItem: renderArea, onSearch: setSearchText } }}
      onSelect={onSelectAreaLevelTwo}
      selectedItem={selectedAreaLevelTwo}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name} onClear={clear} />}
    />
  )
}

const renderArea = ([, name]: Entry) => <PickerRow title={name} />

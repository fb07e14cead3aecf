import { useState } from 'react'
import { translate } from '@/localisation/translate'
import { SearchBar } from '@/ui/search/SearchBar'

/** What the filter button beside the field needs. `useChoiceFilter` gives one. */
export interface FilterControl {
  isActive: boolean
  open: () => void
  clear: () => void
}

interface SearchFieldProps {
  /** What the field holds when the screen opens. */
  initialText?: string
  /** Called when nothing has been typed for half a second. */
  onSearch: (term: string) => void
  filter?: FilterControl
}

/** Keeps what is typed to itself: a key draws this field anew and nothing else. */
export function SearchField({ initialText = '', onSearch, filter }: SearchFieldProps) {
  const [text, setText] = useState(initialText)
  return (
    <SearchBar
      searchText={text}
      placeholder={translate('search.search')}
      onChangeText={setText}
      onSearch={onSearch}
      onPressFilter={filter?.open}
      isFilterActive={filter?.isActive}
      onCancelFilterPress={filter?.clear}
    />
  )
}

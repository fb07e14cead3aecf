import { useState } from 'react'
import { useSelector } from 'react-redux'
import { createQuery } from '@/core/kit/pagedList'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/shell/search/actions'
import { selectSearchTerm } from '@/shell/search/selectors'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'

/** Always both, so that the other tab's results are there when it is opened. */
function search(term: string) {
  const query = createQuery(term)
  dispatch(actionCreators.searchCompaniesRequest(query))
  dispatch(actionCreators.searchContactsRequest(query))
}

/** Keeps what is typed to itself: a key draws this field anew and nothing else. */
export function SearchField() {
  const lastTerm = useSelector(selectSearchTerm)
  const [searchText, setSearchText] = useState(lastTerm)
  return (
    <HeaderContainer>
      <HeaderContainer.SearchBar
        searchText={searchText}
        placeholder={translate('search.search')}
        onChangeText={setSearchText}
        onSearch={search}
      />
    </HeaderContainer>
  )
}

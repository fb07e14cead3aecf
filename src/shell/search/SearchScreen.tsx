/*
 * Puts the search screen together: title, search field, tab strip and the results of the chosen
 * tab. A submitted term becomes one query that is dispatched for companies and contacts alike. The
 * results come back through the store, where `SearchResults` reads them, so choosing another tab
 * here changes what is shown without dispatching a search.
 */
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { createQuery } from '@/core/kit/pagedList'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/shell/search/actions'
import { SearchResults } from '@/shell/search/SearchResults'
import { selectSearchTerm } from '@/shell/search/selectors'
import type { SearchTab } from '@/shell/search/slice'
import { Frame } from '@/ui/frame/Frame'
import { TitleBar } from '@/ui/header/TitleBar'
import { useLeaveAppOnBack } from '@/ui/navigation/useLeaveAppOnBack'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { SearchField } from '@/ui/overview/SearchField'
import { TabStrip } from '@/ui/overview/TabStrip'
import { Tints } from '@/ui/tokens/tints'

/** Always both, so that the other tab's results are there when it is opened. */
function search(term: string) {
  const query = createQuery(term)
  dispatch(actionCreators.searchCompanies.request(query))
  dispatch(actionCreators.searchContacts.request(query))
}

export function SearchScreen() {
  // Lives in the screen and not in the store: a newly mounted screen starts with companies.
  const [tab, setTab] = useState<SearchTab>('companies')
  const lastTerm = useSelector(selectSearchTerm)
  useLeaveAppOnBack()
  useScreenStatusBar(Tints.tealDarkest, 'light')
  // `as const` keeps the ids literal, so that what `TabStrip` hands to `setTab` fits `SearchTab`.
  const tabs = [
    { id: 'companies', title: translate('tabs.company') },
    { id: 'contacts', title: translate('tabs.contact') },
  ] as const
  return (
    <Frame
      kind="overview"
      header={<TitleBar title={translate('tabs.search')} />}
      bar={<SearchField initialText={lastTerm} onSearch={search} />}
    >
      <TabStrip tabs={tabs} selected={tab} onSelect={setTab} />
      <SearchResults tab={tab} />
    </Frame>
  )
}

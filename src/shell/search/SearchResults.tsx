import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { actionCreators, createQuery } from '@/shell/search/actions'
import { ResultsList } from '@/shell/search/ResultsList'
import { tabSelectors } from '@/shell/search/selectors'
import type { SearchTab } from '@/shell/search/slice'
import type { ScrollProps } from '@/ui/collapsable/collapse'

const tabs = {
  companies: {
    ...tabSelectors.companies,
    search: actionCreators.searchCompaniesRequest,
    emptyMessage: 'empty.subtitle_companies',
    open: (companyId: string) =>
      navigationService.DEPRECATED_navigate({ routeName: ROUTES.MENU_COMPANIES_DETAIL, params: { companyId } }),
  },
  contacts: {
    ...tabSelectors.contacts,
    search: actionCreators.searchContactsRequest,
    emptyMessage: 'empty.subtitle_contacts',
    open: (contactId: string) =>
      navigationService.DEPRECATED_navigate({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId } }),
  },
} as const

/** Ties the list to one tab of the store. Its further pages belong to the term last searched, whatever is typed by now. */
export function SearchResults({ tab, scrollProps }: { tab: SearchTab; scrollProps: ScrollProps }) {
  const { search, emptyMessage, open, ...selectors } = tabs[tab]
  const term = useSelector(selectors.selectSearchTerm)
  const nextPage = useSelector(selectors.selectNextPage)
  const failure = useSelector(selectors.selectFailure)
  const isLoading = useSelector(selectors.selectIsLoading)
  const mayHaveMore = useSelector(selectors.selectMayHaveMore)
  return (
    <ResultsList
      listId={tab}
      state={useSelector(selectors.selectResultsState)}
      sections={useSelector(selectors.selectSectionsByName)}
      isLoading={isLoading}
      isLoadingAtEnd={isLoading && mayHaveMore}
      error={failure?.error}
      emptyMessage={translate(emptyMessage)}
      scrollProps={scrollProps}
      onRowPress={open}
      onEndReached={() => {
        if (nextPage) dispatch(search(createQuery(term, nextPage)))
      }}
      onRefresh={() => dispatch(search(createQuery(term, 1)))}
      onRetry={() => dispatch(search(failure?.request))}
    />
  )
}

import { useSelector } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import { createQuery } from '@/core/kit/pagedList'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import type { Customer } from '@/records/types/people'
import { actionCreators } from '@/shell/search/actions'
import { ResultRow } from '@/shell/search/ResultRow'
import { tabSelectors } from '@/shell/search/selectors'
import type { SearchTab } from '@/shell/search/slice'
import type { ScrollProps } from '@/ui/collapsable/collapse'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'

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
  return (
    <PagedSectionList
      listId={tab}
      state={useSelector(selectors.selectListState)}
      sections={useSelector(selectors.selectSectionsByName)}
      isLoading={useSelector(selectors.selectIsLoading)}
      mayHaveMore={useSelector(selectors.selectMayHaveMore)}
      error={failure?.error}
      renderRow={(customer, place) => <ResultRow id={customer.id} name={nameOf(customer)} onPress={open} {...place} />}
      empty={
        <EmptyView>
          <EmptyView.Icon source={emptystates.emptySearch} />
          <EmptyView.Message>{translate(emptyMessage)}</EmptyView.Message>
        </EmptyView>
      }
      scrollProps={scrollProps}
      onEndReached={() => {
        if (nextPage) dispatch(search(createQuery(term, nextPage)))
      }}
      onRefresh={() => dispatch(search(createQuery(term, 1)))}
      onRetry={() => dispatch(search(failure?.request))}
    />
  )
}

const nameOf = (customer: Customer) =>
  customer.type === 'company' ? customer.name : `${customer.first_name ?? ''} ${customer.last_name ?? ''}`

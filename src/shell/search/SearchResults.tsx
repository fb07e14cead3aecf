/*
 * Shows the results of one search tab as a paged list. A table holds what differs between the
 * tabs: selectors, actions, the message for an empty list and the route that a pressed row opens.
 * The component picks the tab's entry, gives the list part to `usePagedList` and spreads what
 * comes back into the shared list view.
 */
import { emptystates } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import type { Customer } from '@/records/types/people'
import { actionCreators } from '@/shell/search/actions'
import { NameRow } from '@/ui/pagedList/NameRow'
import { tabLists } from '@/shell/search/selectors'
import type { SearchTab } from '@/shell/search/slice'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { usePagedList } from '@/ui/pagedList/usePagedList'

const tabs = {
  companies: {
    ...tabLists.companies,
    actions: actionCreators.searchCompanies,
    emptyMessage: 'empty.subtitle_companies',
    // Made once with the table rather than in each drawing, so rows get the same function every
    // time.
    open: (companyId: string) =>
      navigationService.open({ routeName: ROUTES.MENU_COMPANIES_DETAIL, params: { companyId } }),
  },
  contacts: {
    ...tabLists.contacts,
    actions: actionCreators.searchContacts,
    emptyMessage: 'empty.subtitle_contacts',
    open: (contactId: string) =>
      navigationService.open({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId } }),
  },
} as const

export function SearchResults({ tab }: { tab: SearchTab }) {
  // `emptyMessage` and `open` are for drawing only; the rest, selectors and actions, is what
  // `usePagedList` gets.
  const { emptyMessage, open, ...list } = tabs[tab]
  return (
    <PagedSectionList
      {...usePagedList(list)}
      ignoresTabletMode
      renderRow={(customer, place) => <NameRow id={customer.id} name={nameOf(customer)} onPress={open} {...place} />}
      empty={
        <EmptyView>
          <EmptyView.Icon source={emptystates.emptySearch} />
          <EmptyView.Message>{translate(emptyMessage)}</EmptyView.Message>
        </EmptyView>
      }
    />
  )
}

/**
 * `type` tells the two kinds of record apart: a company has one name, a person two parts that may
 * be null.
 */
const nameOf = (customer: Customer) =>
  customer.type === 'company' ? customer.name : `${customer.first_name ?? ''} ${customer.last_name ?? ''}`

/*
 * Describes to a paged list where its customers come from: which action fetches them, whether
 * another page may follow, and how the entries are divided into sections.
 */
import { createSelector } from 'reselect'
import type { ListRequest } from '@/core/kit/pagedList'
import { pagedListSelectors } from '@/core/kit/pagedListSelectors'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/customers/actions'
import { selectCustomersState, selectHasReachedFinalPage, selectSectionsByName } from '@/records/customers/selectors'
import type { Customer } from '@/records/types/people'
import type { ListSource, Section } from '@/ui/pagedList/usePagedList'

/**
 * Spread into customerList first, so that the members written out there win over those of the same
 * name.
 */
const list = pagedListSelectors(selectCustomersState)

/** Contacts and companies together: in groups by letter, or what a search found under one title. */
export const customerList: ListSource<ListRequest, Customer> = {
  ...list,
  actions: actionCreators.fetchCustomers,
  // Before the first page has come in there is nothing to continue, so page 0 answers false even
  // though the final page hasn't been reached.
  selectMayHaveMore: (state) => list.selectCurrentPage(state) > 0 && !selectHasReachedFinalPage(state),
  selectSections: createSelector(
    [selectSectionsByName],
    (entries: readonly (Customer | Section<Customer>)[]): readonly Section<Customer>[] => {
      // The entries are either customers, which have an id, or sections, which have data. One
      // customer is enough to make it a search result, and sections are then left out.
      const found = entries.filter((entry) => 'id' in entry)
      return found.length > 0
        ? [{ title: translate('search.results'), data: found }]
        : entries.filter((entry) => 'data' in entry)
    },
  ),
}

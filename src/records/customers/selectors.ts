import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pagedListSelectors } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { RootState } from '@/core/root/rootState'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { type LetterSection, toLetterSections } from '@/records/customers/letterSections'
import { sortCustomersByName } from '@/records/customers/sort'
import type { CustomerReference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'

/** One page of the list holds this many pages of the service, of contacts and of companies. */
export const SERVICE_PAGES = 3

type Kind = 'contacts' | 'companies'

export const selectCustomersState = (state: RootState) => state.customers
const list = pagedListSelectors((state: RootState) => selectCustomersState(state).get('list'))

export const { selectIsLoading, selectError, selectSearchTerm, selectCurrentPage } = list

/** Whether a page, the last one when no number is given, has come and is the last of its kind. */
const hasReachedFinalPage =
  (kind: Kind) =>
  (page?: number) =>
  (state: RootState): boolean => {
    const ids = list.selectPages(state)[(page ?? selectCurrentPage(state)) - 1]?.[kind]
    return ids !== undefined && ids.length < SERVICE_PAGES * PAGE_SIZE
  }

export const selectContactsHasReachedFinalPage = hasReachedFinalPage('contacts')
export const selectCompaniesHasReachedFinalPage = hasReachedFinalPage('companies')
const haveContactsEnded = selectContactsHasReachedFinalPage()
const haveCompaniesEnded = selectCompaniesHasReachedFinalPage()
export const selectHasReachedFinalPage = (state: RootState) => haveContactsEnded(state) && haveCompaniesEnded(state)

/** In page order, contacts before companies on each page. A record that moved between two requests stands once. */
const selectReferences = createSelector([list.selectPages], (pages): readonly CustomerReference[] => {
  const seen = { contact: new Set<string>(), company: new Set<string>() }
  const unseen = (type: CustomerReference['type'], ids: readonly string[]) =>
    ids.flatMap((id) => (seen[type].has(id) ? [] : (seen[type].add(id), { type, id })))
  return pages.flatMap(({ contacts, companies }) => [...unseen('contact', contacts), ...unseen('company', companies)])
})

export const selectCustomerIds = createSelector([selectReferences], (references) => references.map(({ id }) => id))

export const selectCustomers = createListSelector(
  [selectReferences, selectContactsById, selectCompaniesById],
  (references, contacts, companies): readonly Customer[] =>
    references.flatMap(({ type, id }) => (type === 'contact' ? contacts : companies).get(id) ?? []),
)

export const selectSortedCustomers = createSelector([selectCustomers, selectSearchTerm], sortCustomersByName<Customer>)

const nameOf = (customer: Customer) =>
  customer.type === 'contact' ? customer.last_name || (customer as { name?: string }).name : customer.name

/** What was found, best match first; without a search term all customers in groups by letter. */
export const selectSectionsByName = createSelector(
  [selectCustomers, selectSearchTerm],
  (customers, searchTerm): readonly Customer[] | readonly LetterSection<Customer>[] =>
    searchTerm ? sortCustomersByName(customers, searchTerm) : toLetterSections(customers, nameOf),
)

/** The contact or company that a reference names. */
export const customerByIdAndTypeSelectorFactory =
  (customer: { readonly type: string; readonly id: string } | null | undefined) =>
  (state: RootState): Customer | undefined => {
    if (customer?.type === 'contact') return selectContactsById(state).get(customer.id)
    if (customer?.type === 'company') return selectCompaniesById(state).get(customer.id)
    return undefined
  }

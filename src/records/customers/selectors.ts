import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pagedListSelectors } from '@/core/kit/pagedListSelectors'
import { PAGE_SIZE } from '@/core/kit/pages'
import { findRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { actionCreators, type CustomersPage } from '@/records/customers/actions'
import { createSectionsSelector } from '@/records/customers/letterSections'
import { sortCustomersByName } from '@/records/customers/sort'
import type { CustomerReference } from '@/records/types/common'
import type { Customer, StoredCompany, StoredContact } from '@/records/types/people'

/** One page of the list holds this many pages of the service, of contacts and of companies. */
export const SERVICE_PAGES = 3

type Kind = 'contacts' | 'companies'

const list = pagedListSelectors((state: RootState) => state.customers)

export const { selectError, selectSearchTerm, selectCurrentPage } = list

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

/** The pages without records that stood on an earlier one: they moved between two requests. */
const selectUniquePages = createSelector([list.selectShownPages], (pages): readonly CustomersPage[] => {
  const seen = { contacts: new Set<string>(), companies: new Set<string>() }
  const unseen = (page: CustomersPage, kind: Kind) =>
    page[kind].filter((id) => !seen[kind].has(id) && seen[kind].add(id))
  return pages.map((page) => ({ contacts: unseen(page, 'contacts'), companies: unseen(page, 'companies') }))
})

const selectContactIds = createSelector([selectUniquePages], (pages) => pages.flatMap(({ contacts }) => contacts))
const selectCompanyIds = createSelector([selectUniquePages], (pages) => pages.flatMap(({ companies }) => companies))

/** In page order, contacts before companies on each page. */
export const selectCustomerIds = createSelector([selectUniquePages], (pages) =>
  pages.flatMap(({ contacts, companies }) => [...contacts, ...companies]),
)

const selectContacts = createListSelector([selectContactsById, selectContactIds], findRecords<StoredContact>)
const selectCompanies = createListSelector([selectCompaniesById, selectCompanyIds], findRecords<StoredCompany>)

/** The records, in the order of their ids. */
const selectCustomers = createSelector(
  [selectUniquePages, selectContacts, selectCompanies],
  (pages, contacts, companies): readonly Customer[] => {
    const next = { contact: 0, company: 0 }
    return pages
      .flatMap((page) => [
        ...contacts.slice(next.contact, (next.contact += page.contacts.length)),
        ...companies.slice(next.company, (next.company += page.companies.length)),
      ])
      .filter((customer) => customer !== undefined)
  },
)

const nameOf = (customer: Customer) =>
  customer.type === 'contact' ? customer.last_name || (customer as { name?: string }).name : customer.name

export const selectSectionsByName = createSectionsSelector(
  selectCustomers,
  selectSearchTerm,
  sortCustomersByName,
  nameOf,
)

/** Contacts and companies together, for `usePagedList`. */
export const customerList = {
  ...list,
  actions: actionCreators.fetchCustomers,
  selectMayHaveMore: (state: RootState) => selectCurrentPage(state) > 0 && !selectHasReachedFinalPage(state),
  selectSections: selectSectionsByName,
}

/** The contact or company that a reference names. */
export const customerByIdAndTypeSelectorFactory =
  (customer: { readonly type: string; readonly id: string } | null | undefined) =>
  (state: RootState): Customer | undefined => {
    if (customer?.type === 'contact') return selectContactsById(state).get(customer.id)
    if (customer?.type === 'company') return selectCompaniesById(state).get(customer.id)
    return undefined
  }

const MODULES = { contact: PERMISSION_MODULES.CONTACTS, company: PERMISSION_MODULES.COMPANIES }

/** Whether the user may see this customer, or without one any customer at all. */
export const seesCustomerSelectorFactory =
  (customer: Pick<CustomerReference, 'type'> | null | undefined) =>
  (state: RootState): boolean =>
    (customer ? [MODULES[customer.type]] : Object.values(MODULES)).some((module) =>
      hasPermissionToModuleSelectorFactory(module)(state),
    )

import { sortBy } from '@/core/kit/sortBy'
import type { StoredCompany, StoredContact } from '@/records/types/people'

type Name = string | null | undefined
/** What the functions read of a record. */
type ContactName = Pick<StoredContact, 'first_name' | 'last_name'>
type CompanyName = Partial<Pick<StoredCompany, 'name'>>
type CustomerName = (ContactName & { readonly type: 'contact' }) | (CompanyName & { readonly type: 'company' })

const nowhere = Number.POSITIVE_INFINITY

/** How early the term stands in the first of the names that has it earliest. */
function placeOf(term: string, ...names: readonly Name[]) {
  const places = names.map((name) => (name ?? '').toLowerCase().indexOf(term))
  return Math.min(...places.map((place) => (place < 0 ? nowhere : place)))
}

const clean = (text: Name) => (text ?? '').trim().toLowerCase()

const earliest = (first: number, second: number) => (first === second ? 0 : first - second)

/** By where the term stands in the name; without a term by name, as the language sorts. */
export function sortCustomersByName<C extends CustomerName>(customers: readonly C[], searchTerm = ''): C[] {
  const term = clean(searchTerm)
  if (term)
    return sortBy(
      customers,
      (customer) =>
        customer.type === 'company'
          ? placeOf(term, customer.name)
          : placeOf(term, clean(customer.first_name), clean(customer.last_name)),
      earliest,
    )
  return sortBy(
    customers,
    (customer) => clean(customer.type === 'company' ? customer.name : customer.last_name),
    new Intl.Collator().compare,
  )
}

export const sortContactsByName = <C extends ContactName>(contacts: readonly C[], searchTerm = ''): C[] => {
  const term = clean(searchTerm)
  return sortBy(contacts, ({ first_name, last_name }) => placeOf(term, first_name, last_name), earliest)
}

export const sortCompaniesByName = <C extends CompanyName>(companies: readonly C[], searchTerm = ''): C[] => {
  const term = clean(searchTerm)
  return sortBy(companies, ({ name }) => placeOf(term, name), earliest)
}

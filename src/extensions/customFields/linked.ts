/*
 * Ties each kind of linked record to the selector that finds it in the store and the action that
 * asks for it, so that callers can treat all four kinds alike. Reading never loads: when
 * selectLinkedRecord finds nothing, it is up to the caller to dispatch the kind's load action.
 */
import type { Action } from 'redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as users } from '@/core/users/actions'
import { selectById as selectUsersById } from '@/core/users/selectors'
import type { LinkedRecord } from '@/extensions/customFields/types'
import { actionCreators as companies } from '@/records/companies/actions'
import { selectCompaniesById } from '@/records/companies/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { selectContactsById } from '@/records/contacts/selectors'
import { actionCreators as products } from '@/records/products/actions'
import { selectById as selectProductsById } from '@/records/products/selectors'
import type { Reference } from '@/records/types/common'

/**
 * Only a get by id is asked of the collection, so it need not be a Map.
 */
interface Kind {
  readonly selectById: (state: RootState) => { get(id: string): LinkedRecord | undefined }
  readonly load: (id: string) => Action
}

/** Where the records that a field may point to are kept, and how one is asked for. */
export const linkedKinds: Readonly<Partial<Record<string, Kind>>> = {
  contact: { selectById: selectContactsById, load: contacts.fetchContact.request },
  company: { selectById: selectCompaniesById, load: companies.fetchCompany.request },
  user: { selectById: selectUsersById, load: (id) => users.fetchUser.request({ id }) },
  product: { selectById: selectProductsById, load: products.fetchProduct.request },
}

/**
 * A reference to contact "ann" reads the contacts by "ann". A type without an entry gives
 * undefined, just as a record that isn't held does.
 */
export const selectLinkedRecord = (state: RootState, { type, id }: Reference) =>
  linkedKinds[type]?.selectById(state).get(id)

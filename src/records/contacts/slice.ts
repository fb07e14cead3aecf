import { Map as ImmutableMap } from 'immutable'
import { mapEntityTypes } from '@/core/kit/entityTypes'
import { PAGE_SIZE } from '@/core/kit/pages'
import {
  joinIds,
  mergeRecords,
  mergeRecordsDeeply,
  noRecords,
  type RecordsById,
  replaceRecord,
  toIds,
  toList,
} from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { logout } from '@/core/session/actions'
import { actionCreators as actions } from '@/records/contacts/actions'
import type { StoredContact } from '@/records/types/people'

/** The contacts of one company, as far as they are loaded. */
interface LinkedContacts {
  readonly ids: readonly string[]
  readonly hasReachedFinalPage?: boolean
}

type LinkedByCompany = ImmutableMap<string, LinkedContacts>

export interface ContactsState {
  /** Every contact ever received. */
  byId: RecordsById<StoredContact>
  byCompanyId: LinkedByCompany
  errors: unknown
  /** Of fetches and saves alike. */
  isLoading: boolean
  currentPage: number
  hasReachedFinalPage: boolean
  /** True from the start until the first linked contacts have come. */
  isLoadingLinkedContacts: boolean
  searchTerm: string | undefined
}

const changeLinks = (
  byCompanyId: LinkedByCompany,
  companyIds: readonly string[],
  change: (ids: readonly string[]) => readonly string[],
) =>
  byCompanyId.withMutations((next) => {
    for (const id of companyIds) next.update(id, { ids: [] }, (linked) => ({ ...linked, ids: change(linked.ids) }))
  })

export const contactModuleReducer = createReducer(
  slice<ContactsState>({
    byId: noRecords(),
    byCompanyId: ImmutableMap<string, LinkedContacts>(),
    errors: null,
    isLoading: false,
    currentPage: 1,
    hasReachedFinalPage: false,
    isLoadingLinkedContacts: true,
    searchTerm: undefined,
  }),
  on(
    [
      actions.fetchContactRequest,
      actions.updateContactRequest,
      actions.deleteContactRequest,
      actions.addContactRequest,
    ],
    (state) => patch(state, { isLoading: true, errors: null }),
  ),
  on(
    [
      actions.fetchContactFailure,
      actions.updateContactFailure,
      actions.deleteContactFailure,
      actions.addContactFailure,
      actions.fetchContactsFailure,
    ],
    (state, errors) => patch(state, { isLoading: false, errors }),
  ),
  on(actions.fetchContactSuccess, (state, contact) =>
    patch(state, { isLoading: false, byId: replaceRecord(state.get('byId'), { ...contact, type: 'contact' }) }),
  ),
  on([actions.updateContactSuccess, actions.addContactSuccess], (state) => patch(state, { isLoading: false })),
  on(actions.deleteContactSuccess, (state, id) =>
    patch(state, { isLoading: false, byId: state.get('byId').delete(id) }),
  ),

  on(actions.fetchContactsRequest, (state, query) =>
    patch(state, {
      isLoading: true,
      errors: null,
      searchTerm: query?.filter?.term,
      currentPage: query?.page?.number ?? 1,
    }),
  ),
  on(actions.fetchContactsSuccess, (state, contacts, { meta }) =>
    patch(state, {
      byId: mergeRecords(state.get('byId'), mapEntityTypes(contacts, 'contact')),
      ...(meta && { isLoading: false, hasReachedFinalPage: toList(contacts).length < PAGE_SIZE }),
    }),
  ),
  // A logout ends what is under way, without an outcome.
  on(logout, (state) => patch(state, { isLoading: false })),
  on(actions.clearSearchTerm, (state) => patch(state, { searchTerm: undefined })),

  on(
    [actions.fetchLinkedContactsRequest, actions.linkContactToCompanyRequest, actions.unlinkContactFromCompanyRequest],
    (state) => patch(state, { isLoadingLinkedContacts: true, errors: null }),
  ),
  on(
    [actions.fetchLinkedContactsFailure, actions.linkContactToCompanyFailure, actions.unlinkContactFromCompanyFailure],
    (state, errors) => patch(state, { isLoadingLinkedContacts: false, errors }),
  ),
  on(actions.fetchLinkedContactsSuccess, (state, { contacts, companyId, page }) => {
    const isFirstPage = (page?.number ?? 1) === 1
    const former = isFirstPage ? [] : state.get('byCompanyId').get(companyId)?.ids
    return patch(state, {
      isLoadingLinkedContacts: false,
      byId: mergeRecordsDeeply(state.get('byId'), mapEntityTypes(contacts, 'contact')),
      byCompanyId: state.get('byCompanyId').set(companyId, {
        ids: joinIds(former, toIds(contacts)),
        hasReachedFinalPage: contacts.length < PAGE_SIZE,
      }),
    })
  }),
  on(actions.linkContactToCompanySuccess, (state, { companyIds, contactId }) =>
    patch(state, {
      isLoadingLinkedContacts: false,
      byCompanyId: changeLinks(state.get('byCompanyId'), companyIds, (ids) => joinIds(ids, [contactId])),
    }),
  ),
  on(actions.unlinkContactFromCompanySuccess, (state, { companyIds, contactId }) =>
    patch(state, {
      isLoadingLinkedContacts: false,
      byCompanyId: changeLinks(state.get('byCompanyId'), companyIds, (ids) => ids.filter((id) => id !== contactId)),
    }),
  ),
)

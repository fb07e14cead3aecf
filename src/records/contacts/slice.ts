/*
 * Keeps contacts in two maps: the records by id, and for each company the ids of its contacts with
 * how far its pages have been read. Linking and unlinking change both, so that a link shows from
 * either side. Requests clear the former error and raise one of two loading flags, one for
 * contacts and one for links. Deleting a contact removes its record only; a reader of a company's
 * ids has to skip those without a record.
 */
import { Map as ImmutableMap } from 'immutable'
import { mapEntityTypes } from '@/core/kit/entityTypes'
import { PAGE_SIZE } from '@/core/kit/pages'
import {
  joinIds,
  mergeRecordsDeeply,
  noRecords,
  type RecordsById,
  replaceRecord,
  toIds,
  toList,
} from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators as actions } from '@/records/contacts/actions'
import type { CompanyEntry } from '@/records/contacts/types'
import type { CompanyLink, StoredContact } from '@/records/types/people'

/** The contacts of one company, as far as they are loaded. */
interface LinkedContacts {
  readonly ids: readonly string[]
  /** The number of the last page that has come. */
  readonly currentPage?: number
  /**
   * Absent, like the page number, while the entry exists only because a link changed before any
   * page came.
   */
  readonly hasReachedFinalPage?: boolean
}

type LinkedByCompany = ImmutableMap<string, LinkedContacts>

export interface ContactsState {
  /** Every contact ever received. */
  byId: RecordsById<StoredContact>
  /**
   * A company has no entry until a page of its contacts has come or a link to it has changed.
   */
  byCompanyId: LinkedByCompany
  /**
   * The last failure, of contacts and links alike, until the next request sets it back to null.
   */
  errors: unknown
  /** Of fetches and saves alike. */
  isLoading: boolean
  /**
   * Set when a contacts list is requested, not when it arrives, so it can name a page that failed.
   */
  currentPage: number
  /**
   * Judged by length: a page with fewer than PAGE_SIZE records is the last. A list that ends on a
   * full page needs one more, empty page to show it.
   */
  hasReachedFinalPage: boolean
  /** True from the start until the first linked contacts have come. */
  isLoadingLinkedContacts: boolean
  searchTerm: string | undefined
}

/**
 * Applies one change to the ids of several companies in a single mutation. A company without an
 * entry starts from an empty list and gets one; the spread keeps the paging fields of an entry
 * that is there.
 */
const changeLinks = (
  byCompanyId: LinkedByCompany,
  companyIds: readonly string[],
  change: (ids: readonly string[]) => readonly string[],
) =>
  byCompanyId.withMutations((next) => {
    for (const id of companyIds) next.update(id, { ids: [] }, (linked) => ({ ...linked, ids: change(linked.ids) }))
  })

/** The contact's own side of its links: those to these companies go, and the new ones come last. */
function replaceLinks(
  byId: ContactsState['byId'],
  contactId: string,
  companyIds: readonly string[],
  added: readonly CompanyEntry[] = [],
) {
  const contact = byId.get(contactId)
  // Without a record there is nothing to hold the links, so the same map comes back. The reducers
  // below still change the company's ids.
  if (!contact) return byId
  // Former links to the same companies go first, so linking again replaces a link instead of
  // doubling it: a contact with A and B that is linked to A anew ends with B, A.
  const companies = [
    ...(contact.companies ?? []).filter(({ company }) => !companyIds.includes(company.id)),
    ...added.map(({ id, position, decision_maker }): CompanyLink => ({
      company: { type: 'company', id },
      position,
      decision_maker,
    })),
  ]
  return byId.set(contactId, { ...contact, companies })
}

/**
 * A contact fetched alone replaces its record, while contacts from lists are merged into what is
 * there, since a list's copy may lack the links. The success of an update or an addition ends the
 * loading but stores no record. A contacts list that succeeds without meta adds its records and
 * leaves the loading flag and the paging as they were.
 */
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
      actions.fetchContact.request,
      actions.updateContact.request,
      actions.deleteContact.request,
      actions.addContact.request,
    ],
    (state) => patch(state, { isLoading: true, errors: null }),
  ),
  on(
    [
      actions.fetchContact.failure,
      actions.updateContact.failure,
      actions.deleteContact.failure,
      actions.addContact.failure,
      actions.fetchContacts.failure,
    ],
    (state, errors) => patch(state, { isLoading: false, errors }),
  ),
  on(actions.fetchContact.success, (state, contact) =>
    patch(state, {
      isLoading: false,
      byId: replaceRecord(state.get('byId'), { ...contact, type: 'contact' }),
    }),
  ),
  on([actions.updateContact.success, actions.addContact.success], (state) => patch(state, { isLoading: false })),
  on(actions.deleteContact.success, (state, id) =>
    patch(state, { isLoading: false, byId: state.get('byId').delete(id) }),
  ),

  on(actions.fetchContacts.request, (state, query) =>
    patch(state, {
      isLoading: true,
      errors: null,
      searchTerm: query.filter?.term,
      currentPage: query.page?.number ?? 1,
    }),
  ),
  on(actions.fetchContacts.success, (state, contacts, { meta }) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), mapEntityTypes(contacts, 'contact')),
      ...(meta && { isLoading: false, hasReachedFinalPage: toList(contacts).length < PAGE_SIZE }),
    }),
  ),
  on(actions.clearSearchTerm, (state) => patch(state, { searchTerm: undefined })),

  on(
    [
      actions.fetchLinkedContacts.request,
      actions.linkContactToCompany.request,
      actions.unlinkContactFromCompany.request,
    ],
    (state) => patch(state, { isLoadingLinkedContacts: true, errors: null }),
  ),
  on(
    [
      actions.fetchLinkedContacts.failure,
      actions.linkContactToCompany.failure,
      actions.unlinkContactFromCompany.failure,
    ],
    (state, errors) => patch(state, { isLoadingLinkedContacts: false, errors }),
  ),
  on(actions.fetchLinkedContacts.success, (state, { contacts, companyId, page }) => {
    const currentPage = page?.number ?? 1
    // Page 1 starts the company's list afresh, later pages add to it. If page 1 gave a and b and
    // page 2 gives c, the list holds all three; asking page 1 again drops the ids that it doesn't
    // bring.
    const former = currentPage === 1 ? [] : state.get('byCompanyId').get(companyId)?.ids
    return patch(state, {
      isLoadingLinkedContacts: false,
      byId: mergeRecordsDeeply(state.get('byId'), mapEntityTypes(contacts, 'contact')),
      byCompanyId: state.get('byCompanyId').set(companyId, {
        ids: joinIds(former, toIds(contacts)),
        currentPage,
        hasReachedFinalPage: contacts.length < PAGE_SIZE,
      }),
    })
  }),
  on(actions.linkContactToCompany.success, (state, { companyIds, contactId }, { meta }) =>
    patch(state, {
      byId: replaceLinks(state.get('byId'), contactId, companyIds, meta?.newLinkedCompanies),
      isLoadingLinkedContacts: false,
      byCompanyId: changeLinks(state.get('byCompanyId'), companyIds, (ids) => joinIds(ids, [contactId])),
    }),
  ),
  on(actions.unlinkContactFromCompany.success, (state, { companyIds, contactId }) =>
    patch(state, {
      byId: replaceLinks(state.get('byId'), contactId, companyIds),
      isLoadingLinkedContacts: false,
      byCompanyId: changeLinks(state.get('byCompanyId'), companyIds, (ids) => ids.filter((id) => id !== contactId)),
    }),
  ),
)

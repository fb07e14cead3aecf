/*
 * Reads contacts out of the store and shapes them for display. A contact's links name its
 * companies by id, so the selectors join them with the loaded companies at read time; the contacts
 * of a company are joined the other way, from the ids stored for that company. What isn't loaded
 * gives an empty record, an empty list or a paging default, not an error. Each factory call builds
 * a new selector, so a caller must keep the one it got to profit from its memory.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { getCurrentLocale } from '@/localisation/locale'
import { translate } from '@/localisation/translate'
import { createLinkedCompaniesSelector, selectCompaniesById } from '@/records/companies/selectors'
import type { MappedContact } from '@/records/contacts/types'
import { mapImmutableAddresses } from '@/records/kit/addresses'
import { mapImmutableEmails, mapImmutableTelephones } from '@/records/kit/communication'
import type { CompanyLink, StoredCompany } from '@/records/types/people'

const selectContactState = (state: RootState) => state.contactModule
export const selectIsLoading = (state: RootState) => selectContactState(state).get('isLoading')
export const selectContactsById = (state: RootState) => selectContactState(state).get('byId')
export const selectHasReachedFinalPage = (state: RootState) => selectContactState(state).get('hasReachedFinalPage')
const selectContactsByCompanyId = (state: RootState) => selectContactState(state).get('byCompanyId')

const contactByIdSelectorFactory = (id: string) => (state: RootState) => selectContactsById(state).get(id)

/**
 * Shared and frozen, so that a missing contact gives the same reference each time and memoised
 * selectors see no change.
 */
const none: readonly never[] = Object.freeze([])
const noContact: Partial<MappedContact> = Object.freeze({})

/** An empty record while the contact isn't there. */
export function mappedContactByIdSelectorFactory(id: string) {
  const selectContact = contactByIdSelectorFactory(id)
  // Keeps a place for each link, undefined where the company isn't loaded, because getRole pairs
  // links and companies by index. Filtering here would shift the pairs.
  const selectCompanies = createListSelector([selectContact, selectCompaniesById], (contact, byId) =>
    (contact?.companies ?? none).map(({ company }) => byId.get(company.id)),
  )
  return createSelector(
    // The role is a text in the user's language.
    [selectContact, selectCompanies, () => getCurrentLocale()],
    (contact, companies): Partial<MappedContact> =>
      contact
        ? {
            ...contact,
            ...mapImmutableTelephones(contact.telephones),
            ...mapImmutableEmails(contact.emails),
            addresses: mapImmutableAddresses(contact.addresses),
            role: getRole(contact.companies ?? none, companies),
          }
        : noContact,
  )
}

/** Of the companies where the contact decides, the last one that is loaded. */
function getRole(links: readonly CompanyLink[], companies: readonly (StoredCompany | undefined)[]) {
  // With links to A, B and C, deciding at A and B, and only A and C loaded, the place is 0.
  // Without a match it is -1: both lookups below then give undefined, and the role is an empty
  // text.
  const place = links.findLastIndex((link, index) => link.decision_maker && companies[index])
  const name = companies[place]?.name ?? ''
  const position = links[place]?.position
  return position ? `${position} ${translate('contact.at')} ${name}` : name
}

export const companiesByContactIdSelectorFactory = (id: string) =>
  createLinkedCompaniesSelector((state) => selectContactsById(state).get(id)?.companies ?? none)

/** In the order in which the company lists them, as far as they are loaded. */
export const contactsByCompanyIdSelectorFactory = (companyId: string) =>
  createListSelector(
    [(state: RootState) => selectContactsByCompanyId(state).get(companyId)?.ids ?? none, selectContactsById],
    (ids, byId) => ids.flatMap((id) => byId.get(id) ?? []),
  )

/**
 * A company without an entry counts as complete, and so does an entry that only a link has made,
 * as it has no paging fields yet.
 */
export const hasReachedFinalContactsByCompanyIdPageSelectorFactory = (companyId: string) => (state: RootState) =>
  selectContactsByCompanyId(state).get(companyId)?.hasReachedFinalPage ?? true

/**
 * 0 means that no page has come, so one more is the first page.
 */
export const contactsByCompanyIdPageSelectorFactory = (companyId: string) => (state: RootState) =>
  selectContactsByCompanyId(state).get(companyId)?.currentPage ?? 0

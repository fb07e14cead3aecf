/*
 * Derives from the store what the scanner's screens show: the form's values, the doubtful fields,
 * the similar companies and the lists for the pickers. Those that build new objects are memoised,
 * so a screen gets the same result until their input changes.
 */
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import type { Company } from '@/records/types/people'
import { toCardValues } from './card'
import { cardOf } from './slice'
import type { CardFlags, MergeTarget } from './types'

export const selectBusinessCardScanner = (state: RootState) => state.contact.businessCardScanner

/**
 * A save with a new company goes through two steps with a flag each, first the company and then
 * the contact. Both must be looked at to keep a second save out.
 */
export const selectIsSaving = (state: RootState) => {
  const { isSubmitting, isSavingAsNewCompany } = selectBusinessCardScanner(state)
  return isSubmitting || isSavingAsNewCompany
}

export const selectFormContact = createSelector([selectBusinessCardScanner], (scan) => toCardValues(cardOf(scan)))

/**
 * The reader flags company and job_position, while the form calls them companyName and
 * jobPosition: { company: true } also gives companyName: true. Without doubts the spread of null
 * adds nothing.
 */
export const selectSuspiciousFields = createSelector(
  [(state: RootState) => selectBusinessCardScanner(state).suspiciousFields],
  (doubts): CardFlags => ({ ...doubts, companyName: doubts?.company, jobPosition: doubts?.job_position }),
)

/** "Mill Lane 1, 9000 Ghent" */
const addressLine = (address: Company['address']) =>
  [address?.line_1, [address?.postal_code, address?.city].filter(Boolean).join(' ')].filter(Boolean).join(', ')

export const selectSimilarCompanies = createSelector(
  [(state: RootState) => selectBusinessCardScanner(state).similarCompanies],
  (companies) => companies.map(({ id, name, address }) => ({ id, name, address: addressLine(address) })),
)

/**
 * Each name is made once, before sorting, and not again at each comparison. The collator puts Éva
 * near Eva, where plain string order would put her after Zoe. Array.from builds a new array, so
 * the store's records stay in their order.
 */
function byName<R extends Parameters<typeof getEntityName>[0]>(records: Iterable<R>): R[] {
  const { compare } = new Intl.Collator()
  return Array.from(records, (record) => ({ record, name: getEntityName(record) }))
    .sort((one, other) => compare(one.name, other.name))
    .map(({ record }) => record)
}

/** The contacts that earlier screens have loaded. Their links may be old, and are left out. */
export const selectApiContacts = createSelector([selectContactsById], (byId): readonly MergeTarget[] =>
  byName(byId.values()).map(({ companies: _links, ...contact }) => contact),
)

export const selectApiCompanies = createSelector([selectCompaniesById], (byId) => byName(byId.values()))

/*
 * Reads the company part of the store, from plain flags to a company mapped for display and links
 * joined with the companies they point to. The memoized selectors come from factories, which gives
 * each caller a cache of its own. Make such a selector once and keep it: one made anew for each
 * read has nothing cached.
 */
import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import type { LinkedCompany, MappedCompany } from '@/records/companies/types'
import { mapImmutableAddresses } from '@/records/kit/addresses'
import { mapImmutableEmails, mapImmutableTelephones } from '@/records/kit/communication'
import type { CompanyLink } from '@/records/types/people'

const selectCompanyState = (state: RootState) => state.companyModule
export const selectIsLoading = (state: RootState) => selectCompanyState(state).get('isLoading')
export const selectIsSaving = (state: RootState) => selectCompanyState(state).get('isSaving')
export const selectErrors = (state: RootState) => selectCompanyState(state).get('errors')
export const selectCompaniesById = (state: RootState) => selectCompanyState(state).get('byId')
export const selectHasReachedFinalPage = (state: RootState) => selectCompanyState(state).get('hasReachedFinalPage')

export const companyByIdSelectorFactory = (id: string) => (state: RootState) => selectCompaniesById(state).get(id)

/**
 * One shared object, so that repeated reads of a missing company give the same reference. It is
 * frozen because every such reader gets it.
 */
const noCompany: Partial<MappedCompany> = Object.freeze({})

/** An empty record while the company isn't there. */
export const mappedCompanyByIdSelectorFactory = (id: string) =>
  createSelector([companyByIdSelectorFactory(id)], (company): Partial<MappedCompany> =>
    company
      ? {
          ...company,
          ...mapImmutableTelephones(company.telephones),
          ...mapImmutableEmails(company.emails),
          addresses: mapImmutableAddresses(company.addresses),
        }
      : noCompany,
  )

/** Links with the fields of their companies. A company that isn't loaded leaves the link with the company's id. */
export function createLinkedCompaniesSelector(selectLinks: (state: RootState) => readonly CompanyLink[]) {
  // Each company takes the place of its link, with undefined for one that isn't loaded. The join
  // below relies on that order.
  const selectCompanies = createListSelector([selectLinks, selectCompaniesById], (links, byId) =>
    links.map(({ company }) => byId.get(company.id)),
  )
  // The link's own fields win over those of the company, and the id comes last, so it is the
  // company's id even when nothing is loaded.
  return createSelector([selectLinks, selectCompanies], (links, companies): readonly LinkedCompany[] =>
    links.map((link, place) => ({ ...companies[place], ...link, id: link.company.id })),
  )
}

/**
 * The links are fixed when the selector is made, so another list needs another selector.
 */
export const linkedCompaniesSelectorFactory = (links: readonly CompanyLink[]) =>
  createLinkedCompaniesSelector(() => links)

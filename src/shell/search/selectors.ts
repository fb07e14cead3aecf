import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import { pagedListSelectors } from '@/core/kit/pagedList'
import { PAGE_SIZE } from '@/core/kit/pages'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RecordsById } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { getCurrentLocale } from '@/localisation/locale'
import { translate } from '@/localisation/translate'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { type LetterSection, toLetterSections } from '@/records/customers/letterSections'
import { sortCompaniesByName, sortContactsByName } from '@/records/customers/sort'
import type { Customer } from '@/records/types/people'
import type { SearchFailure, SearchTab } from '@/shell/search/slice'

/** What a tab shows. Rows that are there stay while others load, and when those can't be had. */
export type ResultsState = 'loading' | 'failed' | 'empty' | 'ready'

interface Kind<R> {
  selectById: (state: RootState) => RecordsById<R>
  sortByName: (records: readonly R[], term: string) => readonly R[]
  nameOf: (record: R) => string | null | undefined
}

function createTabSelectors<R extends Customer>(tab: SearchTab, { selectById, sortByName, nameOf }: Kind<R>) {
  const { selectPages, selectCurrentPage, selectSearchTerm, selectIsLoading, selectError } = pagedListSelectors(
    (state: RootState) => state.searchModule.get(tab),
  )
  // A record that moved between two requests stands once.
  const selectIds = createSelector([selectPages], (pages) => [...new Set(pages.flat())])

  const selectRecords = createListSelector([selectById, selectIds], pickRecords<R>)

  /** What was found, best match first; without a search term everybody in groups by letter. */
  const selectSectionsByName = createSelector(
    [selectRecords, selectSearchTerm, () => getCurrentLocale()],
    (records, term): readonly LetterSection<Customer>[] =>
      term
        ? [{ title: translate('search.results'), data: sortByName(records, term) }]
        : toLetterSections(records, nameOf),
  )

  const selectFailure = (state: RootState) => selectError(state) as SearchFailure | null

  /** A full page may be followed by another. */
  const selectMayHaveMore = (state: RootState) => selectPages(state).at(-1)?.length === PAGE_SIZE

  return {
    selectSearchTerm,
    selectSectionsByName,
    selectIsLoading,
    selectFailure,
    selectMayHaveMore,

    selectResultsState: (state: RootState): ResultsState => {
      if (selectRecords(state).length > 0) return 'ready'
      if (selectFailure(state)) return 'failed'
      return selectCurrentPage(state) > 0 ? 'empty' : 'loading'
    },

    /** The page to ask for at the end of the list; none after a failure, which only a person tries again. */
    selectNextPage: (state: RootState): number | undefined =>
      selectMayHaveMore(state) && !selectIsLoading(state) && !selectFailure(state)
        ? selectCurrentPage(state) + 1
        : undefined,
  }
}

export const tabSelectors = {
  companies: createTabSelectors('companies', {
    selectById: selectCompaniesById,
    sortByName: sortCompaniesByName,
    nameOf: ({ name }) => name,
  }),
  contacts: createTabSelectors('contacts', {
    selectById: selectContactsById,
    sortByName: sortContactsByName,
    nameOf: ({ last_name }) => last_name,
  }),
}

/** The term last searched, which both tabs share. */
export const { selectSearchTerm } = tabSelectors.contacts

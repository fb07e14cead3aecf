/*
 * Builds the selectors of a searchable list of contacts or companies from a selector of its paged
 * state. That state holds ids, which are joined with the stored records and then divided into
 * letter sections or, with a search term, put in one sorted section. Both kinds take this path.
 * Each call makes new memoised selectors, so call it once for a list and keep the result.
 */
import { createListSelector } from '@/core/kit/listSelector'
import type { PagedList } from '@/core/kit/pagedList'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RecordsById } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { selectCompaniesById } from '@/records/companies/selectors'
import { selectContactsById } from '@/records/contacts/selectors'
import { createSectionsSelector } from '@/records/customers/letterSections'
import { sortCompaniesByName, sortContactsByName } from '@/records/customers/sort'
import type { Customer } from '@/records/types/people'

type SelectList = (state: RootState) => PagedList

/**
 * What differs between the kinds. The sorting is used only with a search term, the name only
 * without one.
 */
interface Kind<R> {
  selectById: (state: RootState) => RecordsById<R>
  sortByName: (records: readonly R[], term: string) => readonly R[]
  nameOf: (record: R) => string | null | undefined
}

function customerListSelectors<R extends Customer>(
  selectList: SelectList,
  { selectById, sortByName, nameOf }: Kind<R>,
) {
  const list = pagedIdsSelectors(selectList)
  const selectRecords = createListSelector([selectById, list.selectIds], pickRecords<R>)
  return {
    ...list,
    selectSections: createSectionsSelector(selectRecords, list.selectSearchTerm, sortByName, nameOf),
  }
}

/** For every paged list of companies that can be searched; the list is one of the caller's own slice. */
export const companyListSelectors = (selectList: SelectList) =>
  customerListSelectors(selectList, {
    selectById: selectCompaniesById,
    sortByName: sortCompaniesByName,
    nameOf: ({ name }) => name,
  })

/** The same for contacts, who stand under their last name. */
export const contactListSelectors = (selectList: SelectList) =>
  customerListSelectors(selectList, {
    selectById: selectContactsById,
    sortByName: sortContactsByName,
    // May be empty even when there is a first name; the contact then stands under "#".
    nameOf: ({ last_name }) => last_name,
  })

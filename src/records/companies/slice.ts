/*
 * Keeps the received companies and tells whether they are being loaded or saved. A request raises
 * isLoading or isSaving and clears the last error, and a failure lowers the flag and keeps what
 * went wrong. Adding and updating leave byId alone, so new values show up there only when the
 * company is received again, while a delete takes its company out at once.
 */
import { mapEntityTypes } from '@/core/kit/entityTypes'
import { PAGE_SIZE } from '@/core/kit/pages'
import { mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord, toList } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators as actions } from '@/records/companies/actions'
import type { StoredCompany } from '@/records/types/people'

export interface CompaniesState {
  /** Every company ever received. */
  byId: RecordsById<StoredCompany>
  /**
   * What the last failed load or save gave, and null again once the next one starts.
   */
  errors: unknown
  /** True from the start until the first company or list has come. */
  isLoading: boolean
  /**
   * Shared by adding, updating and deleting.
   */
  isSaving: boolean
  /**
   * Set when a list is requested, not when it arrives, and 1 if the query names no page.
   */
  currentPage: number
  hasReachedFinalPage: boolean
  searchTerm: string | undefined
}

/**
 * A list that comes without meta only fills byId: loading goes on and the last page stays
 * undecided. With meta, fewer companies than PAGE_SIZE mean the end. A full page doesn't, even if
 * nothing follows it.
 */
export const companyModuleReducer = createReducer(
  slice<CompaniesState>({
    byId: noRecords(),
    errors: null,
    isLoading: true,
    isSaving: false,
    currentPage: 1,
    hasReachedFinalPage: false,
    searchTerm: undefined,
  }),
  on(actions.fetchCompany.request, (state) => patch(state, { isLoading: true, errors: null })),
  on(actions.fetchCompany.success, (state, company) =>
    patch(state, {
      isLoading: false,
      byId: replaceRecord(state.get('byId'), { ...company, type: 'company' }),
    }),
  ),
  on(actions.fetchCompanies.request, (state, query) =>
    patch(state, { isLoading: true, errors: null, currentPage: query.page?.number ?? 1 }),
  ),
  on(actions.fetchCompanies.success, (state, companies, { meta }) =>
    patch(state, {
      byId: mergeRecordsDeeply(state.get('byId'), mapEntityTypes(companies, 'company')),
      ...(meta && { isLoading: false, hasReachedFinalPage: toList(companies).length < PAGE_SIZE }),
    }),
  ),
  on([actions.fetchCompany.failure, actions.fetchCompanies.failure], (state, errors) =>
    patch(state, { isLoading: false, errors }),
  ),
  on([actions.updateCompany.request, actions.deleteCompany.request, actions.addCompany.request], (state) =>
    patch(state, { isSaving: true, errors: null }),
  ),
  on([actions.updateCompany.success, actions.addCompany.success], (state) => patch(state, { isSaving: false })),
  on(actions.deleteCompany.success, (state, id) =>
    patch(state, { isSaving: false, byId: state.get('byId').delete(id) }),
  ),
  on([actions.updateCompany.failure, actions.deleteCompany.failure, actions.addCompany.failure], (state, errors) =>
    patch(state, { isSaving: false, errors }),
  ),
  on(actions.clearSearchTerm, (state) => patch(state, { searchTerm: undefined })),
)

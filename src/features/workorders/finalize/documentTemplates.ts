import { createReducer, on } from '@/core/kit/reducer'
import { requestActions } from '@/core/kit/requests'
import type { RootState } from '@/core/root/rootState'
import { selectValues } from '@/features/workorders/draft/selectors'
import { selectDepartmentId } from '@/features/workorders/header/selectors'
import type { DocumentTemplate } from '@/records/types/account'

// The layouts that a document can have.

export interface FetchDocumentTemplates {
  readonly filter: { readonly department_id: string; readonly document_type: 'workorder' }
}

export const actionCreators = {
  fetchDocumentTemplates: requestActions<
    FetchDocumentTemplates,
    { documentTemplates: readonly DocumentTemplate[]; params: FetchDocumentTemplates }
  >({ domain: 'document-templates', action: 'document-templates-list' }),
}

/** By department. */
export const documentTemplatesReducer = createReducer<Readonly<Record<string, readonly DocumentTemplate[]>>>(
  {},
  on(actionCreators.fetchDocumentTemplates.success, (state, { documentTemplates, params }) => ({
    ...state,
    [params.filter.department_id]: documentTemplates,
  })),
)

const none: readonly never[] = Object.freeze([])

export const selectLayouts = (state: RootState, departmentId = '') => state.documentTemplates[departmentId] ?? none

/** Those of the open draft's department. */
export const selectDocumentTemplates = (state: RootState) => selectLayouts(state, selectDepartmentId(state))

/** The service doesn't tell a draft's layout, so there is none until the user has chosen one. */
export function selectCurrentDocumentTemplate(state: RootState) {
  const chosenId = selectValues(state).document_template_id
  return selectDocumentTemplates(state).find(({ id }) => id === chosenId) ?? null
}

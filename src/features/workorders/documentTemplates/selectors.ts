import type { RootState } from '@/core/root/rootState'
import { listKey } from '@/features/workorders/documentTemplates/slice'
import { selectValues } from '@/features/workorders/draft/selectors'
import { selectDepartmentId } from '@/features/workorders/header/selectors'

const none: readonly never[] = Object.freeze([])

/** The layouts of the open draft's department. */
export const selectDocumentTemplates = (state: RootState) =>
  state.documentTemplates[listKey({ department_id: selectDepartmentId(state), document_type: 'workorder' })] ?? none

/** The service doesn't tell a draft's layout, so there is none until the user has chosen one. */
export function selectCurrentDocumentTemplate(state: RootState) {
  const chosenId = selectValues(state).document_template_id
  return selectDocumentTemplates(state).find(({ id }) => id === chosenId) ?? null
}

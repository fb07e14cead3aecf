/*
 * Defines the request for the document templates of one department; its success carries the params
 * along, so the reducer knows which list came in.
 */
import { requestActions } from '@/core/kit/requests'
import type { DocumentTemplate } from '@/records/types/account'

export interface FetchDocumentTemplates {
  readonly filter: { readonly department_id: string; readonly document_type: 'workorder' }
}

export const actionCreators = {
  fetchDocumentTemplates: requestActions<
    FetchDocumentTemplates,
    { documentTemplates: readonly DocumentTemplate[]; params: FetchDocumentTemplates }
  >({ domain: 'document-templates', action: 'document-templates-list' }),
}

/*
 * Keeps each fetched list of document templates under a key made from its filter.
 */
import { createReducer, on } from '@/core/kit/reducer'
import { actionCreators, type FetchDocumentTemplates } from '@/features/workorders/documentTemplates/actions'
import type { DocumentTemplate } from '@/records/types/account'

/** The layouts of a document, one list for each department and type of document. */
export type DocumentTemplatesState = Readonly<Record<string, readonly DocumentTemplate[]>>

/**
 * Department "north" gives "north/workorder". The selector builds its key here too, so that
 * reading and storing can't drift apart.
 */
export const listKey = ({ department_id, document_type }: FetchDocumentTemplates['filter']) =>
  `${department_id}/${document_type}`

/**
 * A new answer replaces the whole list of its key and leaves the others.
 */
export const documentTemplatesReducer = createReducer<DocumentTemplatesState>(
  {},
  on(actionCreators.fetchDocumentTemplates.success, (state, { documentTemplates, params }) => ({
    ...state,
    [listKey(params.filter)]: documentTemplates,
  })),
)

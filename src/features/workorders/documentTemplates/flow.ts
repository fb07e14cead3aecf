/*
 * Loads the document templates when the screen for finalising a work order appears. That only
 * dispatches a request; the request's own handler then calls the service.
 */
import { api } from '@/core/api/api'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onAppear } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators, type FetchDocumentTemplates } from '@/features/workorders/documentTemplates/actions'
import { selectDepartmentId } from '@/features/workorders/header/selectors'

export function* watchDocumentTemplates(): Flow {
  yield* onRequest(actionCreators.fetchDocumentTemplates, handleFetchDocumentTemplateList)
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_FINALIZE, handleInitializeDocumentTemplates)
}

/**
 * Returns the params with the answer, so the list is stored under the department that was asked
 * for, even if another draft is open by then.
 */
function* handleFetchDocumentTemplateList(params: FetchDocumentTemplates) {
  const { data: documentTemplates } = yield* call(api.documentTemplates.list, params)
  return { documentTemplates, params }
}

function* handleInitializeDocumentTemplates(): Flow {
  const department_id = yield* select(selectDepartmentId)
  yield* put(actionCreators.fetchDocumentTemplates.request({ filter: { department_id, document_type: 'workorder' } }))
}

import { api } from '@/core/api/api'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onAppear, onEvery } from '@/core/kit/listen'
import { onLoad } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import {
  actionCreators,
  type FetchDocumentTemplates,
  selectCurrentDocumentTemplate,
  selectDocumentTemplates,
} from '@/features/workorders/finalize/documentTemplates'
import { selectDepartmentId } from '@/features/workorders/header/selectors'

export function* watchDocumentTemplates(): Flow {
  yield* onLoad(actionCreators.fetchDocumentTemplates, handleFetchDocumentTemplateList)
  yield* onEvery(actionCreators.fetchDocumentTemplates.success, showUsualLayout)
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_FINALIZE, handleInitializeDocumentTemplates)
}

function* handleFetchDocumentTemplateList(params: FetchDocumentTemplates) {
  const { data: documentTemplates } = yield* call(api.documentTemplates.list, params)
  return { documentTemplates, params }
}

function* handleInitializeDocumentTemplates(): Flow {
  yield* showUsualLayout()
  const department_id = yield* select(selectDepartmentId)
  yield* put(actionCreators.fetchDocumentTemplates.request({ filter: { department_id, document_type: 'workorder' } }))
}

/**
 * The service doesn't tell a draft's layout, and may hold one that was chosen before the app's last start or for another
 * department. Without a choice the usual one is on show: so that is what finalizing has to send.
 */
function* showUsualLayout(): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  const layouts = yield* select(selectDocumentTemplates)
  const usual = layouts.find(({ is_default }) => is_default)
  if (!id || !usual || layouts.length < 2 || (yield* select(selectCurrentDocumentTemplate))) return
  const values = { document_template_id: usual.id }
  yield* put(editor.fillIn({ id, values }))
  yield* put(editor.setValues({ id, values }))
  // Not before: nobody has changed anything.
  yield* put(editor.setHeld({ id, mayHold: { document_template_id: [usual.id] } }))
}

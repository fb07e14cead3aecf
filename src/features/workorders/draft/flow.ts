import { call, type Flow, put } from '@/core/kit/flow'
import { onDisappear, onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { forgetAccountData, logout } from '@/core/session/actions'
import { actionCreators } from '@/features/workorders/draft/actions'
import { changeDraft } from '@/features/workorders/draft/changes'
import { forgetDrafts, markFailuresSeen } from '@/features/workorders/draft/drafts'
import { handleSendAgain, handleWithdrawRetry, sendAgain } from '@/features/workorders/draft/failures'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { type PlainChanges, actionCreators as workOrders } from '@/records/workOrders/actions'

export function* watchDraftChanges(): Flow {
  yield* onRequest(workOrders.updateDraftWorkOrder, handleUpdateDraftWorkOrder)
  yield* onEvery(sendAgain, handleSendAgain)
  yield* onEvery(actionCreators.withdrawRetry, handleWithdrawRetry)
  // Who goes on from the editor, or turns back from the document's screen, knows what has failed so far.
  yield* onDisappear(ROUTES.MENU_WORK_ORDERS_FEED, () => call(markFailuresSeen))
  yield* onEvery(actionCreators.clearStore, () => call(markFailuresSeen))
  yield* onEvery([logout, forgetAccountData], () => call(forgetDrafts), { outlivesSession: true })
}

const handleUpdateDraftWorkOrder = (changes: PlainChanges): Flow =>
  changeDraft({
    label: translate(labelOf(changes)),
    isMadeLast: 'document_template_id' in changes,
    apply: () => changes,
    fields: () => changes,
  })

function labelOf(changes: PlainChanges): TranslationKey {
  if ('description' in changes) return 'work_orders.comments'
  return 'distance' in changes ? 'work_orders.distance' : 'work_orders.document_layout'
}

/** A list that loses its last entry goes into edit mode, where its card says so and offers to add another. */
export function* keepEmptiedCard(section: 'time' | 'materials', entriesLeft: number): Flow {
  if (entriesLeft === 0) yield* put(actionCreators.setEditingSection(section))
}

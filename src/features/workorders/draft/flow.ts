import { call, type Flow, put, take } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { attempt, onRequest } from '@/core/kit/onRequest'
import { resetState } from '@/core/session/actions'
import { actionCreators } from '@/features/workorders/draft/actions'
import { changeDraft, sendUnstored } from '@/features/workorders/draft/changes'
import { allDrafts, forgetDrafts, getDraft } from '@/features/workorders/draft/drafts'
import { endDraft } from '@/features/workorders/draft/offers'
import { waysOut } from '@/features/workorders/lifecycle/leaving'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { type PlainChanges, actionCreators as workOrders } from '@/records/workOrders/actions'

export function* watchDraftChanges(): Flow {
  yield* onRequest(workOrders.updateDraftWorkOrder, handleUpdateDraftWorkOrder)
  yield* onEvery(actionCreators.sendAgain, ({ payload: id }) => attempt(sendUnstored(getDraft(id))))
  // Its toast may have been closed: what didn't arrive must not pass for saved when a draft is opened or left.
  yield* onEvery(actionCreators.initializeValues, function* ({ payload: { workOrderId } }) {
    if (!workOrderId) return
    yield* put(actionCreators.sendAgain(workOrderId))
    yield* take(waysOut)
    yield* put(actionCreators.sendAgain(workOrderId))
  })
  yield* onEvery(actionCreators.takeBack, function* ({ payload: { error } }) {
    for (const { lastFailure } of allDrafts())
      if (lastFailure && lastFailure.error === error) yield* lastFailure.takeBack()
  })
  yield* onEvery(workOrders.deleteDraftWorkOrder.success, ({ payload: id }) => endDraft(getDraft(id), 'deleted'))
  yield* onEvery(resetState, () => call(forgetDrafts), { outlivesUser: true })
}

const handleUpdateDraftWorkOrder = (values: PlainChanges): Flow =>
  changeDraft({ label: translate(labelOf(values)), values })

function labelOf(changes: PlainChanges): TranslationKey {
  if ('description' in changes) return 'work_orders.comments'
  return 'distance' in changes ? 'work_orders.distance' : 'work_orders.document_layout'
}

/** A list that loses its last entry goes into edit mode, where its card says so and offers to add another. */
export function* keepEmptiedCard(section: 'time' | 'materials', entriesLeft: number): Flow {
  if (entriesLeft === 0) yield* put(actionCreators.setEditingSection(section))
}

import { creator, type Payload } from '@/core/kit/actions'
import { all, type Flow, put, select } from '@/core/kit/flow'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { editorType } from '@/features/workorders/draft/actions'
import { type Draft, type Failure, getDraft } from '@/features/workorders/draft/drafts'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { offerRetry } from '@/features/workorders/draft/toasts'

// What becomes of a change or a picture that didn't reach the service.

export const sendAgain = creator<{ workOrderId: string; toast: number }>(editorType('SEND_AGAIN'))

export function* tellFailure(draft: Draft, title: string, failure: Omit<Failure, 'toast'>): Flow {
  const toast = newToastTimestamp()
  draft.failures.add({ ...failure, toast })
  yield* put(toasts.showToast({ timestamp: toast, title, ...offerRetry(sendAgain({ workOrderId: draft.id, toast })) }))
}

export function* withdrawOffers({ failures }: Draft, isMeant: (failure: Failure) => boolean = () => true): Flow {
  for (const failure of failures) {
    if (!isMeant(failure)) continue
    failures.delete(failure)
    yield* put(toasts.hideToast(failure.toast))
  }
}

export function* handleSendAgain({ payload }: Payload<{ workOrderId: string; toast: number }>): Flow {
  // The offer may have ended while its toast was sliding away.
  yield* retry(getDraft(payload.workOrderId), ({ toast }) => toast === payload.toast)
}

export function* handleWithdrawRetry({ payload }: Payload<{ error: unknown }>): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id) yield* withdrawOffers(getDraft(id), ({ error }) => error === payload.error)
}

/**
 * Waits until the service has all that the user last saw in the draft, and throws when it hasn't. What failed behind
 * their back, while the customer was signing or in an earlier try to finalize, is sent once more.
 */
export function* deliverAll(draft: Draft): Flow {
  const givenUp = [...draft.failures].filter(({ isSeen }) => isSeen)
  yield* retry(draft, ({ isSeen }) => !isSeen)
  yield* draft.finish()
  const missing = [...draft.failures].filter((failure) => !givenUp.includes(failure))
  for (const failure of missing) failure.isSeen = false
  if (missing[0]) throw missing[0].error
}

function* retry(draft: Draft, isMeant: (failure: Failure) => boolean): Flow {
  const meant = [...draft.failures].filter(isMeant)
  yield* withdrawOffers(draft, isMeant)
  yield* all(meant.map((failure) => failure.again()))
}

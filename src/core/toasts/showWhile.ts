import { type Flow, put } from '@/core/kit/flow'
import { dispatch } from '@/core/store'
import { actionCreators, newToastTimestamp } from '@/core/toasts/actions'
import type { Toast } from '@/core/toasts/types'

/** Shows a toast for as long as a step runs, however that ends. The step may update it, by its timestamp. */
export function* showWhile<R>(
  toast: Omit<Toast, 'timestamp' | 'hideAfterTimeout'>,
  step: (timestamp: number) => Flow<R>,
): Flow<R> {
  const timestamp = newToastTimestamp()
  yield* put(actionCreators.showToast({ ...toast, timestamp, hideAfterTimeout: false }))
  try {
    return yield* step(timestamp)
  } finally {
    // Not by `put`: a run that is being stopped would go on in its caller after yielding here.
    dispatch(actionCreators.hideToast(timestamp))
  }
}

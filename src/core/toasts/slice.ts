import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { actionCreators, newToastTimestamp } from '@/core/toasts/actions'
import type { Toast } from '@/core/toasts/types'

export interface ToastsState {
  /** Oldest first. */
  toasts: readonly Toast[]
}

const change = (state: Slice<ToastsState>, toasts: (toasts: readonly Toast[]) => readonly Toast[]) =>
  patch(state, { toasts: toasts(state.get('toasts')) })

export const toastsReducer = createReducer(
  slice<ToastsState>({ toasts: [] }),
  on(actionCreators.showToast, (state, toast) =>
    change(state, (toasts) => [...toasts, { ...toast, timestamp: toast.timestamp || newToastTimestamp() }]),
  ),
  on(actionCreators.hideToast, (state, timestamp) =>
    change(state, (toasts) => toasts.filter((toast) => toast.timestamp !== timestamp)),
  ),
  on(actionCreators.updateToast, (state, changes) =>
    change(state, (toasts) =>
      toasts.map((toast) => (toast.timestamp === changes.timestamp ? { ...toast, ...changes } : toast)),
    ),
  ),
)

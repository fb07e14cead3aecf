import { createReducer, on, patch, slice, type Slice } from '@/core/kit/reducer'
import { forgetAccountData, logout } from '@/core/session/actions'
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
  // What a toast offers was the session's: nothing could be sent again, and no screen may open over the login. One that
  // never hides by itself would be there for the next user.
  on([logout, forgetAccountData], (state) =>
    change(state, (toasts) =>
      toasts
        .filter(({ hideAfterTimeout = true }) => hideAfterTimeout)
        .map(({ customAction: _offer, ...toast }) => toast),
    ),
  ),
  on(actionCreators.updateToast, (state, changes) =>
    change(state, (toasts) =>
      toasts.map((toast) => (toast.timestamp === changes.timestamp ? { ...toast, ...changes } : toast)),
    ),
  ),
)

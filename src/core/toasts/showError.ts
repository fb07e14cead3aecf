import { errorLines } from '@/core/errors'
import { dispatch } from '@/core/store'
import { actionCreators } from '@/core/toasts/actions'

/** Tells of a failure that has no form to stand in: `useRequest(completeTask, onCompleted, showError)`. */
export function showError(error: unknown): void {
  dispatch(actionCreators.showToast({ title: errorLines(error).join(' '), isClearable: true, hideAfterTimeout: true }))
}

import { errorLines } from '@/core/errors'
import { dispatch } from '@/core/store'
import { actionCreators, newToastTimestamp } from '@/core/toasts/actions'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'

function tell(lines: readonly string[], again?: () => void): number {
  const timestamp = newToastTimestamp()
  const retry = again && { customActionText: translate('alert.retry'), customAction: again }
  const title = lines.join(' ')
  dispatch(actionCreators.showToast({ timestamp, title, isClearable: true, hideAfterTimeout: true, ...retry }))
  return timestamp
}

/**
 * Tells of a failure that has no form to stand in: `useRequest(completeTask, onCompleted, showError)`. `what` names what
 * it belongs to, where that isn't in view. Gives the toast's timestamp.
 */
export const showError = (error: unknown, what?: string) =>
  tell(what ? [`${what}:`, ...errorLines(error)] : errorLines(error))

/** The same for something that couldn't be loaded. With `again` it offers "Retry". */
export const showLoadError = (error: unknown, again?: () => void) =>
  tell(errorLines(error, 'data_loading.subtitle_loading_error'), again)

/** Says why a press comes to nothing. */
export const showWhyNot = (reason: TranslationKey) => tell([translate(reason)])

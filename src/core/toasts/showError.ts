import { errorLines } from '@/core/errors'
import { dispatch } from '@/core/store'
import { actionCreators } from '@/core/toasts/actions'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'

function tell(lines: readonly string[]): void {
  dispatch(actionCreators.showToast({ title: lines.join(' '), isClearable: true, hideAfterTimeout: true }))
}

/** Tells of a failure that has no form to stand in: `useRequest(completeTask, onCompleted, showError)`. */
export const showError = (error: unknown) => tell(errorLines(error))

/** The same for something that couldn't be loaded. */
export const showLoadError = (error: unknown) => tell(errorLines(error, 'data_loading.subtitle_loading_error'))

/** Says why a press comes to nothing. */
export const showWhyNot = (reason: TranslationKey) => tell([translate(reason)])

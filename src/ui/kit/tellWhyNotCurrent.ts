import { showLoadError, showWhyNot } from '@/core/toasts/showError'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'

/** For a press that needs the service's latest word, and doesn't have it. */
export function tellWhyNotCurrent({ error, awaitsSave }: Pick<RecordLoad, 'error' | 'awaitsSave'>) {
  if (error) showLoadError(error)
  else showWhyNot(awaitsSave ? 'alert.still_saving' : 'alert.still_loading')
}

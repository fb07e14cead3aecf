import { isSaving } from '@/core/kit/writes'
import type { RootState } from '@/core/root/rootState'
import { translate } from '@/localisation/translate'

export const selectToasts = (state: RootState) => state.toasts.get('toasts')

/** What would be lost if the session ended now, in the words of the toasts. Not for `useSelector`: saves aren't stored. */
export const selectUnsaved = (state: RootState): readonly string[] => [
  ...selectToasts(state).flatMap(({ isUnsaved, title }) => (isUnsaved && title ? [title] : [])),
  ...(isSaving() ? [translate('alert.saving_meanwhile')] : []),
]

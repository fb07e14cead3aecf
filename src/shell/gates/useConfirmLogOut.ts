/*
 * Gives a function that puts the logout question in a dialog and dispatches the logout on "yes",
 * to the store taken from the React context.
 */
import { useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { logout } from '@/core/session/actions'
import { selectUnsaved } from '@/core/toasts/selectors'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'

/** Asks before the user leaves, and says first what would be lost. */
export function useConfirmLogOut(): () => void {
  const store = useStore<RootState>()
  // The state is read when this runs, not when the component draws, so the warnings are current
  // and no redraw is needed. Two warnings give three paragraphs, none gives the question alone.
  return () =>
    showAlert({
      title: translate('authentification.logout'),
      message: [...selectUnsaved(store.getState()), translate('authentification.logout_copy')].join('\n\n'),
      buttons: [
        { text: translate('alert.no'), style: 'cancel' },
        { text: translate('alert.yes'), onPress: () => store.dispatch(logout()) },
      ],
      cancelable: false,
    })
}

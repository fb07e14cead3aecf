/*
 * Puts the question about logging out into a dialog and dispatches the logout through the shared
 * store, but only from the "yes" button; "no" has no handler.
 */
import { logout } from '@/core/session/actions'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'

export const confirmLogOut = () =>
  showAlert({
    title: translate('authentification.logout'),
    message: translate('authentification.logout_copy'),
    buttons: [
      { text: translate('alert.no'), style: 'cancel' },
      { text: translate('alert.yes'), onPress: () => dispatch(logout()) },
    ],
    cancelable: false,
  })

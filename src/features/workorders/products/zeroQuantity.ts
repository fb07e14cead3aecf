/*
 * Asks whether lines at zero may go, worded by `count`; `onRemove` runs from the destructive
 * button alone, and cancelling calls nothing.
 */
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'

export const askToRemoveZeros = (count: number, onRemove: () => void) =>
  showAlert({
    title: translate('work_orders.zero_quantity'),
    message: translate(`work_orders.zero_quantity_description_${count === 1 ? 'singular' : 'plural'}`),
    buttons: [
      { text: translate('alert.cancel'), style: 'cancel' },
      { text: translate('alert.remove'), style: 'destructive', onPress: onRemove },
    ],
  })

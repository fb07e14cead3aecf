/*
 * Asks the user to confirm or choose before an invoice changes, and reports the outcome through
 * callbacks. Nothing is sent or checked here: a caller must test in its callback whether the
 * answer still applies, as the invoice may have changed while the dialog was open.
 */
import { translate } from '@/localisation/translate'
import { showAlert, showPrompt } from '@/platform/dialogs'

/**
 * A function, so that the label is translated when a dialog opens, not once at load.
 */
const cancel = () => ({ text: translate('alert.cancel'), style: 'cancel' as const })

export const tellDepartmentIsArchived = () =>
  showAlert({ title: translate('department.archived'), message: translate('invoices.archived_department_book') })

export const confirmBooking = (onConfirm: () => void) =>
  showAlert({
    title: translate('invoices.mark_as_booked'),
    message: translate('invoices.mark_as_booked_confirmation'),
    buttons: [cancel(), { text: translate('alert.confirm'), onPress: onConfirm }],
  })

interface PaymentChoices {
  onFullyPaid: () => void
  /**
   * Gets the text as typed, which may be no amount at all.
   */
  onPartiallyPaid: (typed: string) => void
}

export function askForPayment(choices: PaymentChoices): void {
  const askForAmount = () =>
    showPrompt({
      title: translate('invoices.register_payment'),
      message: translate('invoices.register_payment_confirmation'),
      placeholder: translate('invoices.amount'),
      keyboardType: 'numeric',
      cancelable: false,
      cancelText: translate('alert.cancel'),
      confirmText: translate('alert.confirm'),
      // Cancelling the amount leads back to the choice between full and partial, where a second
      // cancel ends it.
      onCancel: () => askForPayment(choices),
      onConfirm: choices.onPartiallyPaid,
    })
  showAlert({
    title: translate('invoices.mark_as_paid'),
    buttons: [
      cancel(),
      { text: translate('invoices.fully_paid'), onPress: choices.onFullyPaid },
      { text: translate('invoices.partially_paid'), onPress: askForAmount },
    ],
  })
}

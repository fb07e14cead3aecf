/*
 * Turns the state of an invoice into one button with the errors of earlier attempts above it. A
 * press passes through whenRenewed, then a dialog, then a second look at the invoice as it is by
 * that time, and then the request. The latest status, total and busy flag sit in a ref, because
 * the callbacks of an open dialog belong to an older render. The running state and the errors come
 * from the stored detail, so they survive leaving the screen.
 */
import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { objection } from '@/core/errors'
import { showError, showWhyNot } from '@/core/toasts/showError'
import { actionCreators, type Payment } from '@/features/invoices/detail/actions'
import { readTypedAmount } from '@/features/invoices/detail/amounts'
import { askForPayment, confirmBooking, tellDepartmentIsArchived } from '@/features/invoices/detail/dialogs'
import type { InvoiceDetail } from '@/features/invoices/detail/slice'
import { dateToAPIDate, dateToISO } from '@/localisation/dates'
import { hasThousandsMark } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import { departmentByIdSelectorFactory } from '@/records/departments/selectors'
import type { Invoice } from '@/records/types/invoices'
import { PrimaryButtonLight } from '@/ui/buttons/PrimaryButton'
import { ErrorMessages, HidesRefusals } from '@/ui/feedback/Error'
import { useLatest } from '@/ui/kit/useLatest'
import { useRequest } from '@/ui/kit/useRequest'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { Metrics } from '@/ui/tokens/metrics'

/** The button that books a draft, or registers a payment on an invoice that isn't paid yet. */
export function useStatusActions(invoice: Invoice, detail: InvoiceDetail, whenRenewed: WhenRenewed<Invoice>) {
  const { id, status } = invoice
  const dispatch = useDispatch()
  const department = useSelector(departmentByIdSelectorFactory(invoice.department?.id))
  const booking = useRequest(actionCreators.bookInvoice)
  // Booking and paying block each other, as both change the same invoice.
  const isBusy = detail.isBooking || detail.isPaying
  // When the last fetch failed, this may be what a list brought hours ago, with an amount that is no longer due.
  const isFresh = !detail.isOutdated && !detail.errors
  // A dialog is answered later, and a quick double press may have opened two.
  const now = useLatest({ total: invoice.total, status, isBusy })
  // An invoice that has been settled meanwhile has no place for the reason.
  const payment = useRequest(actionCreators.payInvoice, undefined, (error, what) =>
    what || now.current.status !== 'outstanding' ? showError(error, what) : undefined,
  )

  /** Says so when the answer comes too late. */
  function isStill(askedFor: Invoice['status']) {
    // A changed status is named before a running request, since waiting would not help there.
    const hasChanged = now.current.status !== askedFor
    if (hasChanged || now.current.isBusy) showWhyNot(hasChanged ? 'invoices.status_has_changed' : 'alert.still_saving')
    return !hasChanged && !now.current.isBusy
  }

  function handleBookInvoice() {
    // Checked before the dialog opens, so nobody confirms a booking that is then turned down.
    if (department?.status === 'archived') return tellDepartmentIsArchived()
    confirmBooking(() => {
      // The invoice is booked on the day of confirming, not the day on which the dialog opened.
      if (isStill('draft')) booking.send({ id, on: dateToAPIDate(new Date()) })
    })
  }

  // Without an argument the invoice is paid in full. An empty text is a typed amount and fails as
  // one, hence the comparison with undefined.
  function handleRegisterPayment(typed?: string) {
    if (!isStill('outstanding')) return
    // Read from the ref, so that a full payment covers what is due now, not what was due when the
    // dialog opened.
    const { total } = now.current
    const paymentOf = (amount: Payment['amount']) => ({ id, amount, paid_at: dateToISO(new Date()) })
    if (typed === undefined) return payment.send(paymentOf(total.due))
    const amount = readTypedAmount(typed)
    // Replaces the amount of total.payable and keeps its currency. A text that is no amount stays
    // in the request as it was typed: "12,50" becomes "12.50", "12abc" remains.
    const request = paymentOf({ ...total.payable, amount: amount ?? typed })
    if (amount) return payment.send(request)
    const error = hasThousandsMark(typed)
      ? objection('validation.invalid_amount', 'validation.no_thousands_mark')
      : objection('validation.invalid_amount')
    // Fails the payment without sending anything. The request goes along because the reducer finds
    // the invoice by its id, and the reason then shows above the button like a refusal from the
    // service.
    dispatch(actionCreators.payInvoice.failure(error, request))
  }

  // The arrow keeps any argument of the press away from handleRegisterPayment, which would take it
  // for a typed amount.
  const handlePayInvoice = () =>
    askForPayment({ onFullyPaid: () => handleRegisterPayment(), onPartiallyPaid: handleRegisterPayment })

  // While busy the button stays in place, disabled and loading, even though the invoice is
  // outdated by then.
  const isOffered = isBusy || isFresh
  if (status !== 'draft' && status !== 'outstanding') return null
  // Outdated data takes the button away, but a reason for a failure must still be readable.
  if (!isOffered && !detail.bookErrors && !detail.payErrors) return null
  return (
    <View style={styles.section}>
      <HidesRefusals value>
        <ErrorMessages error={detail.bookErrors} style={styles.errors} />
        <ErrorMessages error={detail.payErrors} style={styles.errors} />
      </HidesRefusals>
      {isOffered && (
        <PrimaryButtonLight
          text={translate(status === 'draft' ? 'invoices.mark_as_booked' : 'invoices.mark_as_paid')}
          disabled={isBusy}
          isLoading={isBusy}
          onPress={() => whenRenewed(status === 'draft' ? handleBookInvoice : handlePayInvoice)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 2 * Metrics.gridSize, padding: 2 * Metrics.gridSize },
  errors: { marginHorizontal: 0 },
})

/*
 * Tells the PDF screen whether a work order can be mailed and whether mailing has started, and
 * handles the press on "Send". A press either sends at once or first opens the template picker,
 * and both ways end in `handleSendWorkOrder`, which lets one send through.
 */
import { useMemo, useRef, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { selectCustomerByWorkOrderIdFactory } from '@/features/workorders/header/selectors'
import { workOrderMailTemplatesSelectorFactory } from '@/records/mailTemplates/selectors'
import { actionCreators } from '@/records/workOrders/actions'
import { useFeatureFlag } from '@/ui/kit/useAccount'

/** Mails a work order to its customer, once a visit: a send without an answer may have gone out all the same. */
export function useSend(id: string) {
  const dispatch = useDispatch()
  // Made once for each id. The template selector is built from this one, so a new function at
  // every render would replace both and lose what they remember.
  const selectCustomer = useMemo(() => selectCustomerByWorkOrderIdFactory(id), [id])
  const customer = useSelector(selectCustomer)
  const templates = useSelector(useMemo(() => workOrderMailTemplatesSelectorFactory(selectCustomer), [selectCustomer]))
  const mayChooseTemplate = useFeatureFlag(FEATURE_FLAG_KEYS.SELECT_EMAIL_TEMPLATE_MODAL)
  // The ref stops a second press at once, and the state makes the screen redraw. Neither is set
  // back, so a retry after a failure has to dispatch the request itself.
  const isSendPressed = useRef(false)
  const [hasStarted, setHasStarted] = useState(false)

  function handleSendWorkOrder(mail_template_id?: string) {
    if (isSendPressed.current) return
    isSendPressed.current = true
    setHasStarted(true)
    // Without a chosen template the key is left out altogether, not passed as undefined.
    dispatch(actionCreators.sendWorkOrder.request({ id, ...(mail_template_id && { mail_template_id }) }))
    dispatch(track(EVENTS.WORK_ORDER.SENT, SOURCES.WORK_ORDER.PDF_OVERVIEW))
  }
  function handleSendPress() {
    // With fewer than two templates there is nothing to choose. Even a single one is not named in
    // the request.
    if (!mayChooseTemplate || templates.length < 2) return handleSendWorkOrder()
    navigationService.open({
      routeName: ROUTES.MODALS_EMAIL_TEMPLATE_SELECT,
      params: {
        type: 'work_order',
        language: customer.language ?? '',
        // Not before the picker has gone: this screen shows the sending, and nobody has left that behind.
        onSelectTemplate: (template) => setTimeout(() => handleSendWorkOrder(template)),
      },
    })
  }
  // Either address will do. `in` is needed because not every kind of customer has an invoicing
  // address. `hasAddress` is returned apart from `isPossible` so that the screen can tell missing
  // templates from a missing address.
  const hasAddress = Boolean(customer.primary_email || ('invoicing_email' in customer && customer.invoicing_email))
  return { hasAddress, isPossible: hasAddress && templates.length > 0, hasStarted, handleSendPress }
}

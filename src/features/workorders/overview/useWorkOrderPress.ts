/*
 * Turns presses in the overview into store actions, dialogs and analytics events. A finished work
 * order is shown directly, while a draft first brings up an action sheet whose options lead on to
 * editing, finalising or a further dialog. The helpers take only an id and dispatch to the shared
 * store, so they work outside of React too.
 */
import { useCallback } from 'react'
import { useStore } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { showActionSheet, showAlert } from '@/platform/dialogs'
import { departmentByIdSelectorFactory, departmentList } from '@/records/departments/selectors'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { WORK_ORDER_STATES } from '@/records/workOrders/states'
import { useReferenceList } from '@/ui/kit/useReferenceList'

/**
 * Goes along with creating, editing and showing, which all start from this overview.
 */
const baseRoute = { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW }
const source = SOURCES.WORK_ORDER.OVERVIEW

export function addWorkOrder() {
  dispatch(actionCreators.createWorkOrderRequest({ baseRoute }))
  dispatch(track(EVENTS.WORK_ORDER.STARTED_ADDING, source))
}

/** A finished work order opens its document; a draft asks what to do with it. Stays the same function. */
export function useWorkOrderPress({ finalizeNeedsCustomer }: { finalizeNeedsCustomer: boolean }) {
  // The store itself is held instead of a selected value, so a change of departments neither
  // renders the list again nor changes the handler.
  const store = useStore<RootState>()
  useReferenceList(departmentList)
  return useCallback(
    ({ id, state, customer, department }: WorkOrder) => {
      // Anything but a draft ends here, so the options below never apply to a finished work order.
      if (state !== WORK_ORDER_STATES.DRAFT) {
        dispatch(actionCreators.showFinalizedWorkOrder({ id, baseRoute, parentIsOverview: true }))
        return
      }
      // Looked up at the moment of the press. A draft without a department, or with one that isn't
      // found, counts as not archived.
      const isArchived = departmentByIdSelectorFactory(department?.id)(store.getState())?.status === 'archived'
      const finalizing = {
        text: translate('work_orders.finalize'),
        // For an archived department the option stays visible, but explains the refusal instead of
        // finalising.
        onPress: () => (isArchived ? tellArchived('finalize') : finalize(id)),
      }
      // A draft without a customer loses "Finalise" only where a customer is needed. Sending stays
      // on offer either way, and its dialog can still finalise that draft.
      showActionSheet({
        options: [
          { text: translate('work_orders.delete'), destructive: true, onPress: () => confirmDelete(id) },
          { text: translate('work_orders.edit'), onPress: () => edit(id) },
          ...(customer || !finalizeNeedsCustomer ? [finalizing] : []),
          { text: translate('work_orders.send'), onPress: () => (isArchived ? tellArchived('send') : confirmSend(id)) },
          { text: translate('work_orders.cancel') },
        ],
      })
    },
    [finalizeNeedsCustomer, store],
  )
}

/**
 * Opening a draft counts as two events: a detail opened and a draft edited.
 */
function edit(id: string) {
  dispatch(actionCreators.showDraftWorkOrderRequest({ id, baseRoute }))
  dispatch(track(EVENTS.WORK_ORDER.OPEN_DETAIL, source))
  dispatch(track(EVENTS.WORK_ORDER.EDIT_DRAFT, source))
}

function finalize(id: string) {
  dispatch(actionCreators.finalizeWorkOrderFromOverviewRequest(id))
}

/**
 * The refused action picks the message: 'send' reads the text under "send_message".
 */
const tellArchived = (refused: 'finalize' | 'send') =>
  showAlert({
    title: translate('department.archived'),
    message: translate(`work_orders.archived_department.${refused}_message`),
  })

/** A draft is only finalized from here. Sending is offered with its document. */
const confirmSend = (id: string) =>
  showAlert({
    title: translate('work_orders.send_draft_alert_title'),
    message: translate('work_orders.send_draft_alert_body'),
    buttons: [
      { text: translate('alert.cancel'), style: 'cancel' },
      { text: translate('work_orders.finalize'), onPress: () => finalize(id) },
    ],
  })

/**
 * Nothing is deleted until the second button of the dialog is pressed.
 */
function confirmDelete(id: string) {
  // Tracked on confirmation, so a cancelled dialog doesn't count as a deletion started.
  const onPress = () => {
    dispatch(track(EVENTS.WORK_ORDER.STARTED_DELETING, source))
    dispatch(actionCreators.deleteDraftWorkOrder.request({ id }))
  }
  showAlert({
    title: translate('work_orders.delete_draft_alert_title'),
    message: translate('work_orders.delete_draft_alert_description'),
    cancelable: false,
    buttons: [
      { text: translate('alert.cancel'), style: 'cancel' },
      { text: translate('alert.delete'), style: 'destructive', onPress },
    ],
  })
}

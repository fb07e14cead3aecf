/*
 * Checks whether the open draft can be finalized, and sends the request that finalizes it. In the
 * first hook a press is tracked, then the customer is checked, then hours and required fields, and
 * finally the draft is prepared before the finalize screen opens. Whatever is missing ends that
 * path with an alert that offers to add it. The second hook stands apart and serves whoever has
 * the final request to make. Both read the store at the moment of use instead of subscribing to
 * it.
 */
import { useStore } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { getSectionName } from '@/features/workorders/customFields/fields'
import { selectEmptyRequiredCustomFields } from '@/features/workorders/customFields/selectors'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import {
  selectToSign,
  selectCurrentWorkOrderId,
  selectValues,
  selectWorkHours,
} from '@/features/workorders/draft/selectors'
import { selectSections } from '@/features/workorders/editor/selectors'
import { chooseCustomer } from '@/features/workorders/header/HeaderCards'
import { selectSelectedCustomer } from '@/features/workorders/header/selectors'
import { selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { actionCreators } from '@/records/workOrders/actions'
import type { Finalize } from '@/records/workOrders/types'
import { useRenewed } from '@/ui/kit/useRenewed'
import { useWhenRenewed } from '@/ui/kit/useWhenRenewed'

/**
 * What "Finalise" does in the editor: it says what the draft still lacks, or leads on to the finalize screen. The press
 * waits for the latest word on the draft.
 */
export function useFinalizeCheck(onAddItems: () => void) {
  const store = useStore<RootState>()
  // Which fields are required isn't known without their definitions: a press then waits for them.
  const { areLoaded, error, retry } = useDefinitions('work_orders', { once: true })
  // A failed load isn't pending any more, so an error ends the waiting just as loaded definitions
  // do.
  const { isWaiting, stillCounts, whenRenewed } = useWhenRenewed(
    store,
    useRenewed({ isPending: !areLoaded && !error, error, retry }),
  )
  // Makes a promise of a request that answers by callback. It fulfils in both cases, with the
  // error or with undefined, so whoever waits has to look at the value instead of catching.
  const draft = () =>
    new Promise<unknown>((answer) =>
      store.dispatch(
        editor.prepareSigning.request(undefined, {
          answer: (outcome) => answer('error' in outcome ? outcome.error : undefined),
        }),
      ),
    )

  // Reads the store again, since the draft may have changed while the press waited. What is to be
  // signed is dispatched before the screen opens.
  function openFinalizeScreen() {
    const id = selectCurrentWorkOrderId(store.getState()) ?? ''
    store.dispatch(editor.sign({ id, signed: selectToSign(store.getState(), id) }))
    navigationService.open({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE })
  }

  function checkItems() {
    const state = store.getState()
    const fields = selectEmptyRequiredCustomFields(state).map(({ label }) => label)
    // Hours come first in the list. Without hours and with 'Colour' empty it holds two names; with
    // hours and all required fields filled it is empty, and the way is free.
    const missing = selectWorkHours(state).length > 0 ? fields : [translate('work_orders.work_hours'), ...fields]
    if (missing.length === 0) return whenRenewed(openFinalizeScreen, [draft])
    // Something is missing here, so no empty fields means that only hours are. They get an alert
    // of their own, whose button opens the form for hours directly instead of calling onAddItems.
    if (fields.length === 0)
      return offerToAdd(
        'work_orders.missing_work_hours_title',
        translate('work_orders.missing_work_hours_body'),
        translate('work_orders.add_hours'),
        () => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_ADD }),
      )
    offerToAdd(
      'work_orders.missing_items_title',
      describeMissing(missing),
      translate('work_orders.add_items', { count: missing.length }),
      onAddItems,
    )
  }

  function handleFinalizeWorkOrder() {
    // Comes before the tracking, so a press that ends here isn't tracked.
    if (stillCounts()) return
    const state = store.getState()
    store.dispatch(
      track(EVENTS.WORK_ORDER.STARTED_FINALISING, SOURCES.WORK_ORDER.FEED, selectSections(state).map(getSectionName)),
    )
    // The customer is checked at once, as that needs no definitions. Only the check of hours and
    // fields goes through the waiting.
    if (selectSelectedCustomer(state)) return whenRenewed(checkItems)
    offerToAdd(
      'work_orders.missing_customer_title',
      translate('work_orders.missing_customer_message'),
      translate('work_orders.missing_customer_add_customer'),
      () => chooseCustomer(selectValues(state)),
    )
  }
  return { isWaiting, handleFinalizeWorkOrder }
}

const offerToAdd = (title: TranslationKey, message: string, action: string, onPress: () => void) =>
  showAlert({
    title: translate(title),
    message,
    buttons: [
      { text: translate('work_orders.cancel'), style: 'cancel' },
      { text: action, onPress },
    ],
  })

/**
 * With ['Hours', 'Colour', 'Size'] the text gets 'Hours' and an amount of 2, the names that are
 * not written out. Exactly two names appear in full.
 */
function describeMissing([first = '', ...others]: readonly string[]) {
  const [second] = others
  if (second === undefined) return translate('work_orders.missing_item_body', { item: first })
  return others.length === 1
    ? translate('work_orders.missing_two_items_body', { first, second })
    : translate('work_orders.missing_multiple_items_body', { first, amount: others.length })
}

/** Finalizes the open draft, once for two quick presses. The document's screen opens and tells what becomes of it. */
export function useFinalize() {
  const store = useStore<RootState>()
  // A plain function, not a hook, so it can be called from a late callback, and it then sees the
  // draft and the building state of that moment.
  return (request?: Partial<Finalize>) => {
    const id = request?.id ?? selectCurrentWorkOrderId(store.getState())
    if (id && !selectIsBuilding(store.getState()))
      store.dispatch(actionCreators.finalizeWorkOrder.request({ ...request, id }))
  }
}

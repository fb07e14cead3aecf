/*
 * Answers a press on finalizing with an alert about what is missing, an error toast, or the
 * finalize screen. The press is tracked and the customer checked at once. If the field definitions
 * are loaded, the other checks follow directly; if not, the press is remembered in a ref and a
 * load is asked for. The effect then settles it when the load succeeds or fails, or drops it when
 * the screen is no longer in front.
 */
import { useEffect, useRef } from 'react'
import { useStore } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { errorLines } from '@/core/errors'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { useDefinitions } from '@/extensions/customFields/useDefinitions'
import { CUSTOM_FIELD_CONTEXT_NAME } from '@/features/workorders/customFields/answers'
import { selectEmptyRequiredCustomFields } from '@/features/workorders/customFields/selectors'
import { getSectionName } from '@/features/workorders/customFields/groups'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import { selectSections } from '@/features/workorders/editor/selectors'
import { selectSelectedCustomer } from '@/features/workorders/header/selectors'
import { translate } from '@/localisation/translate'
import { useLatest } from '@/ui/kit/useLatest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { showMissingCustomerModal, showMissingItemsModal, showMissingWorkHoursModal } from './missingAlerts'

interface WaysToAdd {
  onAddCustomer: () => void
  onAddItems: () => void
}

/** What "Finalise" does in the editor: it says what the draft still lacks, or leads on to the finalize screen. */
export function useFinalizeCheck({ onAddCustomer, onAddItems }: WaysToAdd): () => void {
  const store = useStore<RootState>()
  const { areLoaded, error, retry } = useDefinitions(CUSTOM_FIELD_CONTEXT_NAME, { once: true })
  const isInFront = useIsScreenInFront()
  /** Which fields are required isn't known without their definitions: a press then waits for them. */
  const isWaiting = useRef(false)

  // Reads the store when it runs, not when the press came, because the draft may have changed in
  // between.
  const checkItems = useLatest(() => {
    const state = store.getState()
    const fields = selectEmptyRequiredCustomFields(state).map(({ label }) => label)
    const hasHours = selectWorkHours(state).length > 0
    if (fields.length > 0) {
      // Missing hours lead the list: with 'Colour' empty and no hours, the alert counts two items.
      showMissingItemsModal(onAddItems, hasHours ? fields : [translate('work_orders.work_hours'), ...fields])
    } else if (hasHours) navigationService.open({ routeName: ROUTES.MENU_WORK_ORDERS_FINALIZE })
    else
      showMissingWorkHoursModal(() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_ADD }))
  })

  useEffect(() => {
    // Goes on waiting only while the screen is in front and the definitions have neither arrived
    // nor failed.
    if (!isWaiting.current || (isInFront && !areLoaded && !error)) return
    // Cleared before anything is shown, so that a later run of this effect doesn't answer the same
    // press again.
    isWaiting.current = false
    // A press is forgotten once its screen is covered; otherwise an alert or a new screen would
    // come up over something else.
    if (!isInFront) return
    if (areLoaded) checkItems.current()
    else store.dispatch(toasts.showToast({ title: errorLines(error, 'communication.something_went_wrong').join(' ') }))
  }, [areLoaded, checkItems, error, isInFront, store])

  return function handleFinalizeWorkOrder() {
    const state = store.getState()
    store.dispatch(
      track(EVENTS.WORK_ORDER.STARTED_FINALISING, SOURCES.WORK_ORDER.FEED, selectSections(state).map(getSectionName)),
    )
    if (!selectSelectedCustomer(state)) return showMissingCustomerModal(onAddCustomer)
    if (areLoaded) return checkItems.current()
    // Set before retry, so that any change the load brings finds the press waiting. Changing a ref
    // renders nothing by itself.
    isWaiting.current = true
    retry()
  }
}

/*
 * Sends the quantities of the products section when its edit mode ends or the user leaves the
 * editor, unless a line stands at zero. In that case the section goes back to being edited and the
 * user is asked; going on happens after consent, and cancelling leaves everything where it is. The
 * state of the editing section in the store ties the hook and the dialog together.
 */
import { useEffect, useRef } from 'react'
import { useSelector, useStore } from 'react-redux'
import type { Store } from 'redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { sectionIsBeingEditedSelectorFactory } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/products/actions'
import { hasQuantity } from '@/features/workorders/products/lines'
import { selectMaterials } from '@/features/workorders/products/selectors'
import { flushLateReports } from '@/forms/kit/lateReports'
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

/** Sends what the steppers have changed, and goes on. A quantity of 0 keeps the edit mode until its line may go. */
function sendQuantities(store: Store<RootState>, goOn?: () => void) {
  // Has to come before the lines are read, or a change still waiting to be reported would be
  // missed.
  flushLateReports()
  const zeros = selectMaterials(store.getState()).filter((line) => !hasQuantity(line))
  if (zeros.length === 0) {
    store.dispatch(actionCreators.saveProducts.request({}))
    return goOn?.()
  }
  store.dispatch(draft.setEditingSection('materials'))
  askToRemoveZeros(zeros.length, () => {
    // The removal goes first, because ending the edit mode makes the effect below look for zeros
    // again.
    store.dispatch(actionCreators.deleteProducts.request({ products: zeros }))
    store.dispatch(draft.setEditingSection())
    goOn?.()
  })
}

/** Does so however the edit mode ends. Whoever leaves the editor does it through the function that this gives. */
export function useSendQuantities() {
  const store = useStore<RootState>()
  const isEditing = useSelector(sectionIsBeingEditedSelectorFactory('materials'))
  // Starts as false so that mounting outside the edit mode sends nothing; only the step from
  // editing to not editing does.
  const wasEditing = useRef(false)
  useEffect(() => {
    if (wasEditing.current && !isEditing) sendQuantities(store)
    wasEditing.current = isEditing
  }, [isEditing, store])
  return (leave: () => void) => (isEditing ? sendQuantities(store, leave) : leave())
}

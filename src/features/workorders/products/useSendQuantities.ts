import { useCallback, useEffect } from 'react'
import { useSelector, useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { sectionIsBeingEditedSelectorFactory, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/products/actions'
import { flushLateReports } from '@/forms/kit/lateReports'

/** Sends what the steppers have changed, however their edit mode ends. Whoever leaves the editor calls it as well. */
export function useSendQuantities() {
  const store = useStore<RootState>()
  const isEditing = useSelector(sectionIsBeingEditedSelectorFactory('materials'))
  const send = useCallback(() => {
    flushLateReports()
    if (selectWorkOrdersFeedState(store.getState()).hasUnsentQuantities) {
      store.dispatch(actionCreators.saveProducts.request())
    }
  }, [store])
  useEffect(() => {
    if (!isEditing) send()
  }, [isEditing, send])
  return send
}

import { useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import { selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import { actionCreators } from '@/records/workOrders/actions'
import type { Finalize } from '@/records/workOrders/types'

/** Finalizes the open draft, once for two quick presses. The document's screen opens and tells what becomes of it. */
export function useFinalize() {
  const store = useStore<RootState>()
  return (request?: Partial<Finalize>) => {
    const id = request?.id ?? selectCurrentWorkOrderId(store.getState())
    if (id && !selectIsBuilding(store.getState()))
      store.dispatch(actionCreators.finalizeWorkOrder.request({ ...request, id }))
  }
}

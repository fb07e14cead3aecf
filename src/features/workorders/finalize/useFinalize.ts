import { useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { selectIsBuilding } from '@/features/workorders/lifecycle/selectors'
import { actionCreators } from '@/records/workOrders/actions'

/** Finalizes the open draft, once for two quick presses. The document's screen opens and tells what becomes of it. */
export function useFinalize() {
  const store = useStore<RootState>()
  return (signed?: { signature?: string }) => {
    if (!selectIsBuilding(store.getState())) store.dispatch(actionCreators.finalizeWorkOrder.request(signed))
  }
}

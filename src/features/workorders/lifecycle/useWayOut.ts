import { useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { leaveWorkOrder } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { selectBaseRoute } from '@/records/workOrders/selectors'

/** Leaves the work-order screens for the screen from which they were opened, and forgets the open draft. */
export function useWayOut(): () => void {
  const store = useStore<RootState>()
  return () => {
    leaveWorkOrder(selectBaseRoute(store.getState()))
    store.dispatch(draft.clearStore())
  }
}

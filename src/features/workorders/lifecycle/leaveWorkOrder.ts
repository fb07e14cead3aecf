import { useStore } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectBaseRoute } from '@/records/workOrders/selectors'

/** Closes the work-order screens, and shows the tab from which they were opened. */
export function leaveWorkOrder({ routeName }: Route): void {
  const key = navigationService.keyOf(ROUTES.MODALS_WORK_ORDERS)
  if (!key) return
  navigationService.finish(key, () => {
    if (routeName === ROUTES.TABS_DASHBOARD) navigationService.navigate(routeName)
    // Named by its whole way: after quick add the menu may never have opened. A meeting lies right below.
    else if (routeName === ROUTES.MENU_WORK_ORDERS_OVERVIEW)
      navigationService.navigate(ROUTES.TABS_MENU, { screen: routeName })
  })
}

/** For screens: leaves for where the user came from, and forgets the open draft. */
export function useWayOut(): () => void {
  const store = useStore<RootState>()
  return () => {
    leaveWorkOrder(selectBaseRoute(store.getState()))
    store.dispatch(draft.clearStore())
  }
}

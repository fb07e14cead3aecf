import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'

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

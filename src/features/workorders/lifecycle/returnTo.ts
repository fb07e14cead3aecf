import { navigationService, openScreens } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'

/** Closes the work-order screens. The overview is named by its whole way: after quick add the menu may never have opened. */
export function returnTo(baseRoute: Route): void {
  if (baseRoute.routeName !== ROUTES.MENU_WORK_ORDERS_OVERVIEW) return navigationService.DEPRECATED_navigate(baseRoute)
  navigationService.closeModals(openScreens().modals.length)
  navigationService.navigate(ROUTES.TABS_MENU, { screen: baseRoute.routeName })
}

import { navigationService, openScreens } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'

/** Closes the work-order screens. */
export function returnTo(baseRoute: Route): void {
  navigationService.closeModals(openScreens().modals.length)
  // A meeting lies right below them. Going there by name would open it a second time, in the stack around its own.
  if (baseRoute.routeName !== ROUTES.MENU_WORK_ORDERS_OVERVIEW) return
  // Named by its whole way: after quick add the menu may never have opened.
  navigationService.navigate(ROUTES.TABS_MENU, { screen: baseRoute.routeName })
}

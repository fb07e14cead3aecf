/*
 * Applies the user's locale and then opens the tabs at a place that the permissions allow: the
 * dashboard, else time tracking, else an area inside the menu tab. Locale and permissions are read
 * from the store, so the account has to be loaded first.
 */
import { call, type Flow, select } from '@/core/kit/flow'
import { showTabScreen } from '@/core/navigation/gates'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectCurrentUserLocale, selectPermissions } from '@/core/users/selectors'
import { setLocale } from '@/localisation/locale'

/** Areas that can stand in for the dashboard, the first that the user may use. */
const menuAreas = [
  [PERMISSION_MODULES.COMPANIES, ROUTES.MENU_COMPANIES],
  [PERMISSION_MODULES.CONTACTS, ROUTES.MENU_CONTACTS],
  [PERMISSION_MODULES.DEALS, ROUTES.MENU_DEALS],
  [PERMISSION_MODULES.INVOICES, ROUTES.MENU_INVOICES],
] as const

export function* initializeAndShowTabScreen(): Flow {
  yield* call(setLocale, yield* select(selectCurrentUserLocale))
  navigateToHomeScreen(yield* select(selectPermissions))
}

function navigateToHomeScreen(permissions: readonly string[]) {
  if (permissions.includes(PERMISSION_MODULES.DASHBOARD)) return showTabScreen(permissions)
  if (permissions.includes(PERMISSION_MODULES.TIME_TRACKING))
    return navigationService.navigate(ROUTES.TABS, { screen: ROUTES.TABS_TIME_TRACKING })
  // The order of menuAreas decides: with contacts and invoices but no companies, the contacts
  // route is opened.
  const area = menuAreas.find(([module]) => permissions.includes(module))
  // With none of the four, area is undefined, the spread adds nothing, and the menu tab opens
  // without a named screen.
  navigationService.navigate(ROUTES.TABS, {
    screen: ROUTES.TABS_MENU,
    ...(area && { params: { screen: area[1] } }),
  })
}

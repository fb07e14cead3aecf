import { navigationRef, navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { leaveApp } from '@/platform/hardwareBack'

/** What the phone's back button does when no screen or dialog has a use of its own for it. */
export function pressBack(): boolean {
  const route = navigationService.getCurrentRoute()
  if (route === ROUTES.VERSION) return true
  // Below the no-internet screen is whatever can't go on without a connection.
  if (route !== ROUTES.MODALS_NO_INTERNET && navigationRef.current?.canGoBack()) navigationService.back()
  else leaveApp()
  return true
}

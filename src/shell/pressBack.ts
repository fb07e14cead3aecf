import { navigationRef, navigationService } from '@/core/navigation/navigationService'
import { isCover, ROUTES } from '@/core/navigation/routes'
import { leaveApp } from '@/platform/hardwareBack'

/** What the phone's back button does when no screen or dialog has a use of its own for it. */
export function pressBack(): boolean {
  const route = navigationService.getCurrentRoute()
  // Below a cover may be what somebody has typed: some phones would throw it away with the app.
  if (route === ROUTES.VERSION || isCover(route)) return true
  if (navigationRef.current?.canGoBack()) navigationService.back()
  else leaveApp()
  return true
}

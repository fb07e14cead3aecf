import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import type { RouteName } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { leaveApp, onHardwareBack } from '@/platform/hardwareBack'

const selectHasAccessToDashboard = hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.DASHBOARD)

/**
 * The phone's back button leads from the first screen of a tab to the dashboard. Who has none leaves the app instead.
 * The screen stays mounted below others, so the press counts only while its route is the current one.
 */
export function useLeaveAppOnBack(routeName: RouteName) {
  const hasAccessToDashboard = useSelector(selectHasAccessToDashboard)
  useEffect(() => {
    if (hasAccessToDashboard) return
    return onHardwareBack(() => {
      if (navigationService.getCurrentRoute() !== routeName) return false
      leaveApp()
      return true
    })
  }, [hasAccessToDashboard, routeName])
}

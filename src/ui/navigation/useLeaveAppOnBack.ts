import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect } from 'react'
import { useSelector } from 'react-redux'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { leaveApp, onHardwareBack } from '@/platform/hardwareBack'

const selectHasAccessToDashboard = hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.DASHBOARD)

/**
 * The phone's back button leads from the first screen of a tab to the dashboard. Who has none leaves the app instead.
 * The press counts only while the screen is in front, and has nothing below it.
 */
export function useLeaveAppOnBack() {
  const navigation = useContext(NavigationContext)
  const hasAccessToDashboard = useSelector(selectHasAccessToDashboard)
  useEffect(() => {
    if (hasAccessToDashboard) return
    return onHardwareBack(() => {
      if (!navigation?.isFocused() || navigation.getState().index > 0) return false
      leaveApp()
      return true
    })
  }, [hasAccessToDashboard, navigation])
}

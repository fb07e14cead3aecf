/*
 * Connects the menu to the store: it reads the user, the permissions and the last error, and hands
 * them to a view that draws them and reports presses back. Those presses lead to navigation, a new
 * fetch of the user or the logout question.
 */
import { useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { actionCreators as users } from '@/core/users/actions'
import { selectCurrentUser, selectErrors, selectPermissions } from '@/core/users/selectors'
import { useConfirmLogOut } from '@/shell/gates/useConfirmLogOut'
import type { MenuItem } from '@/shell/menu/menuItems'
import { MenuView } from '@/shell/menu/MenuView'
import { useLeaveAppOnBack } from '@/ui/navigation/useLeaveAppOnBack'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

export function MenuScreen() {
  const permissions = useSelector(selectPermissions)
  const profile = useSelector(selectCurrentUser)
  const error = useSelector(selectErrors)
  useScreenStatusBar(Tints.tealDarkest, 'light')
  useLeaveAppOnBack()
  // The logout hook is called inside the JSX, so no early return may come before it.
  return (
    <MenuView
      permissions={permissions}
      profile={profile}
      // Without its user the app can offer nothing else.
      error={profile.id === undefined ? error : null}
      onRetry={fetchCurrentUser}
      onItemPress={openArea}
      onAddPress={openQuickAdd}
      onLogOutPress={useConfirmLogOut()}
    />
  )
}

const fetchCurrentUser = () => dispatch(users.fetchCurrentUser.request())

/**
 * The tuple is spread into the arguments of navigate: companies gives the area's route first and
 * then the screen to open in it. The event is tracked after the navigation has been asked for.
 */
function openArea({ routeParams, event }: MenuItem) {
  navigationService.navigate(...routeParams)
  dispatch(track(event, SOURCES.MENU))
}

const openQuickAdd = () => navigationService.open({ routeName: ROUTES.MODALS_ADD })

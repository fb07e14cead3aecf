import { createStackNavigator } from '@react-navigation/stack'
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { ROUTES } from '@/core/navigation/routes'
import { selectIsSplashScreenShown } from '@/core/session/selectors'
import { Login } from '@/shell/gates/Login'
import { screenLayout } from '@/shell/navigators/ScreenLayout'
import { type RouterOverride, screenOptions } from '@/shell/navigators/stackKit'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

const Stack = createStackNavigator()

const backwards = ['GO_BACK', 'POP', 'POP_TO_TOP']

/** The login screen lies below the others. Only a logout leads there: no way back, however often it is pressed. */
const withoutWayBack: RouterOverride = (original) => ({
  getStateForAction: (state, action, options) =>
    backwards.includes(action.type) ? null : original.getStateForAction(state, action, options),
})

/** With a stored session start-up goes on to the tabs, and the login screen below them is never needed. */
function Auth() {
  const isSplashScreenShown = useSelector(selectIsSplashScreenShown)
  const isInFront = useIsScreenInFront()
  const [isNeeded, setIsNeeded] = useState(false)
  if (isInFront && !isSplashScreenShown && !isNeeded) setIsNeeded(true)
  return isNeeded ? <Login /> : null
}

/** The three states of the main area: nobody is signed in, the app is too old, or the tabs. */
export const Switch = () => (
  <Stack.Navigator
    screenLayout={screenLayout}
    screenOptions={{ ...screenOptions, animation: 'none', gestureEnabled: false }}
    UNSTABLE_router={withoutWayBack}
  >
    <Stack.Screen name={ROUTES.AUTH} component={Auth} />
    <Stack.Screen
      name={ROUTES.VERSION}
      getComponent={() =>
        (require('@/shell/gates/InstallLatestVersionModal') as typeof import('@/shell/gates/InstallLatestVersionModal'))
          .InstallLatestVersionModal
      }
    />
    <Stack.Screen
      name={ROUTES.TABS}
      getComponent={() => (require('@/shell/navigators/Tabs') as typeof import('@/shell/navigators/Tabs')).Tabs}
    />
  </Stack.Navigator>
)

import { createStackNavigator } from '@react-navigation/stack'
import { ROUTES } from '@/core/navigation/routes'
import { type RouterOverride, screenOptions } from '@/shell/navigators/stacks'

const Stack = createStackNavigator()

const backwards = ['GO_BACK', 'POP', 'POP_TO_TOP']

/** The login screen lies below the others. Only a logout leads there: no way back, however often it is pressed. */
const withoutWayBack: RouterOverride = (original) => ({
  getStateForAction: (state, action, options) =>
    backwards.includes(action.type) ? null : original.getStateForAction(state, action, options),
})

/** The three states of the main area: nobody is signed in, the app is too old, or the tabs. */
export const Switch = () => (
  <Stack.Navigator
    screenOptions={{ ...screenOptions, animation: 'none', gestureEnabled: false }}
    UNSTABLE_router={withoutWayBack}
  >
    <Stack.Screen
      name={ROUTES.AUTH}
      getComponent={() => (require('@/shell/gates/Login') as typeof import('@/shell/gates/Login')).Login}
    />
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

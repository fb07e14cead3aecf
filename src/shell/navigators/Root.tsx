import { createStackNavigator } from '@react-navigation/stack'
import { ROUTES } from '@/core/navigation/routes'
import { BusinessCardScanner, registerScreens, screenOptions, WorkOrdersDraft } from '@/shell/navigators/stacks'
import { Switch } from '@/shell/navigators/Switch'
import { modalScreens } from '@/shell/screens'

const Stack = createStackNavigator()

/** What a swipe must not close. */
const modalOptions = {
  [ROUTES.MODALS_NO_INTERNET]: { gestureEnabled: false },
  [ROUTES.MODALS_WORK_ORDERS_CAMERA]: { gestureEnabled: false },
}

/** The top of the tree: the main area, and the modals that rise over it and leave it as it was. */
export const Root = () => (
  <Stack.Navigator screenOptions={{ ...screenOptions, presentation: 'modal' }}>
    <Stack.Screen name={ROUTES.MAIN} component={Switch} />
    <Stack.Screen name={ROUTES.BUSINESS_CARD_SCANNER} component={BusinessCardScanner} />
    <Stack.Screen name={ROUTES.MODALS_WORK_ORDERS} component={WorkOrdersDraft} options={{ gestureEnabled: false }} />
    {registerScreens(Stack, modalScreens, modalOptions)}
  </Stack.Navigator>
)

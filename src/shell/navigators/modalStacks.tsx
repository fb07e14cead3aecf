import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import { screenLayout } from '@/shell/navigators/ScreenLayout'
import { registerScreens, screenOptions, type Screens } from '@/shell/navigators/stackKit'
import { cardScannerScreens, workOrderScreens } from '@/shell/screens'

/** A stack that rises over the tabs as one modal and opens on whichever of its screens is named. */
function createModalStack(screens: Screens, options?: StackNavigationOptions) {
  const Stack = createStackNavigator()
  return function ModalStack() {
    return (
      <Stack.Navigator screenLayout={screenLayout} screenOptions={{ ...screenOptions, ...options }}>
        {registerScreens(Stack, screens)}
      </Stack.Navigator>
    )
  }
}

export const BusinessCardScanner = createModalStack(cardScannerScreens, { gestureEnabled: false })
export const WorkOrdersDraft = createModalStack(workOrderScreens, { gestureEnabled: false })

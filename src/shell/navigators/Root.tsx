import { createStackNavigator, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack'
import { Platform } from 'react-native'
import { ROUTES } from '@/core/navigation/routes'
import { screenLayout } from '@/shell/navigators/ScreenLayout'
import { registerScreens, screenOptions } from '@/shell/navigators/stackKit'
import { Switch } from '@/shell/navigators/Switch'
import { modalScreens } from '@/shell/screens'

const Stack = createStackNavigator()

const loadStacks = () => require('@/shell/navigators/modalStacks') as typeof import('@/shell/navigators/modalStacks')

/** Modals of several steps. */
const modalStacks = {
  [ROUTES.BUSINESS_CARD_SCANNER]: () => loadStacks().BusinessCardScanner,
  [ROUTES.MODALS_WORK_ORDERS]: () => loadStacks().WorkOrdersDraft,
}

/** A modal fills the screen and keeps clear of the bars itself. iOS's usual card would start below the status bar. */
const rising: StackNavigationOptions = {
  ...screenOptions,
  presentation: 'modal',
  ...(Platform.OS === 'ios' && TransitionPresets.ModalSlideFromBottomIOS),
}

/** What a swipe must not close. */
const modalOptions = {
  [ROUTES.BUSINESS_CARD_SCANNER]: { gestureEnabled: false },
  [ROUTES.MODALS_WORK_ORDERS]: { gestureEnabled: false },
  [ROUTES.MODALS_AUTH_SESSION_ENDED]: { gestureEnabled: false },
  [ROUTES.MODALS_NO_INTERNET]: { gestureEnabled: false },
  [ROUTES.MODALS_WORK_ORDERS_CAMERA]: { gestureEnabled: false },
}

/** The top of the tree: the main area, and the modals that rise over it and leave it as it was. */
export const Root = () => (
  <Stack.Navigator screenLayout={screenLayout} screenOptions={rising}>
    <Stack.Screen name={ROUTES.MAIN} component={Switch} />
    {registerScreens(Stack, modalStacks, modalOptions)}
    {registerScreens(Stack, modalScreens, modalOptions)}
  </Stack.Navigator>
)

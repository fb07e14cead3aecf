/*
 * Puts the overview header in a real stack navigator and checks what the phone's back button does
 * as screens come and go. The hardware button is replaced by a list of handlers, which shows both
 * who is listening and what a press leads to. An open sheet stands beside the header, because it
 * too must disappear while another screen lies on top.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { navigationRef, navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Header } from './Header'

const backHandlers: (() => boolean)[] = []
jest.mock('@/platform/hardwareBack', () => ({
  onHardwareBack: (handler: () => boolean) => {
    backHandlers.push(handler)
    // Unsubscribing takes the handler out of the list, so an empty list proves that nobody listens
    // any more.
    return () => backHandlers.splice(backHandlers.indexOf(handler), 1)
  },
}))
jest.mock('@/ui/layout/useTabletMode', () => ({ useTabletMode: () => false }))

const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } }
const { Navigator, Screen } = createStackNavigator()
const Overview = () => (
  <>
    <Header title="Deals" onAddPress={() => {}} />
    <BottomSheet isOpen title="Filter">
      <Text>Won</Text>
    </BottomSheet>
  </>
)
const named = (name: string) => () => <Text>{name}</Text>
const Menu = named('menu')
const Detail = named('detail')

const open = (route: Route) => act(() => navigationService.open(route))
const detail: Route = { routeName: ROUTES.MENU_DEALS_DETAIL, params: { dealId: '1' } }
/**
 * Asks the newest handler first and stops at the first that returns true. `toReversed` makes a
 * copy, so handlers may unsubscribe during the press.
 */
const pressBack = () => act(() => void backHandlers.toReversed().some((handler) => handler()))

test('back leads from the overview to the menu, and is left alone once another screen lies over it', () => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <PortalProvider shouldAddRootHost={false}>
        <NavigationContainer ref={navigationRef}>
          <Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
            <Screen name={ROUTES.MENU_HOME} component={Menu} />
            <Screen name={ROUTES.MENU_DEALS_DETAIL} component={Detail} />
            <Screen name={ROUTES.MENU_DEALS_OVERVIEW} component={Overview} />
          </Navigator>
        </NavigationContainer>
        <PortalHost name="bottomSheet" />
      </PortalProvider>
    </SafeAreaProvider>,
  )
  // The detail goes under the overview on purpose: leading to the menu then differs from merely
  // going one screen back.
  open(detail)
  open({ routeName: ROUTES.MENU_DEALS_OVERVIEW })
  // The header gets an `onAddPress`, yet shows no button with the Android look.
  expect(screen.queryByLabelText('Add')).toBeNull()
  expect(screen.getByText('Won')).toBeTruthy()

  open(detail)
  expect(screen.queryByText('Won')).toBeNull()
  expect(backHandlers).toEqual([])

  act(() => navigationService.back())
  expect(screen.getByText('Won')).toBeTruthy()
  // The handler must have been registered again on return, or this press would lead nowhere.
  pressBack()
  expect(navigationService.getCurrentRoute()).toBe(ROUTES.MENU_HOME)
  expect(backHandlers).toEqual([])
})

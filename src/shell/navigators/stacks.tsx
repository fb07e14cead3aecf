import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import { ROUTES } from '@/core/navigation/routes'
import { cardScannerScreens, homeScreens, recordScreens, workOrderScreens } from '@/shell/screens'

/** Changes how a stack answers actions. */
export type RouterOverride = <Action extends NavigationAction>(
  original: Router<StackNavigationState<ParamListBase>, Action>,
) => Partial<Router<StackNavigationState<ParamListBase>, Action>>

export type Screens = Record<string, () => ComponentType<never>>

/** Every screen draws its own header. In the browser a card fills the window, and what is inside it scrolls. */
export const screenOptions: StackNavigationOptions = { headerShown: false, cardStyle: { flex: 1 } }

type Stack = ReturnType<typeof createStackNavigator>

/** Registers the screens of a table. Each knows the parameters it is opened with; the navigator can't. */
export const registerScreens = (Stack: Stack, screens: Screens, optionsOf?: Record<string, StackNavigationOptions>) =>
  Object.entries(screens).map(([name, load]) => (
    <Stack.Screen key={name} name={name} getComponent={load as () => ComponentType} options={optionsOf?.[name]} />
  ))

/**
 * A link from elsewhere opens a stack directly on one of its other screens. The stack's first screen then lies below it,
 * so that the way back is the usual one.
 */
const withFirstScreenBelow =
  (first: string): RouterOverride =>
  (original) => ({
    getInitialState(options) {
      const state = original.getInitialState(options)
      const [opened] = state.routes
      if (!opened || opened.name === first) return state
      return { ...state, index: 1, routes: [{ key: `${first}-below`, name: first }, opened] }
    },
  })

/** A stack inside the tabs: its own screens, and every record that a link may lead to. */
function createTabStack(screens: Screens) {
  const Stack = createStackNavigator()
  const [first = ''] = Object.keys(screens)
  const keepFirstScreen = withFirstScreenBelow(first)
  return function TabStack() {
    return (
      <Stack.Navigator screenOptions={screenOptions} UNSTABLE_router={keepFirstScreen}>
        {registerScreens(Stack, { ...screens, ...recordScreens })}
      </Stack.Navigator>
    )
  }
}

/** A stack that rises over the tabs as one modal and opens on whichever of its screens is named. */
function createModalStack(screens: Screens, options?: StackNavigationOptions) {
  const Stack = createStackNavigator()
  return function ModalStack() {
    return (
      <Stack.Navigator screenOptions={{ ...screenOptions, ...options }}>
        {registerScreens(Stack, screens)}
      </Stack.Navigator>
    )
  }
}

const createHomeStack = (first: keyof typeof homeScreens) => createTabStack({ [first]: homeScreens[first] })

export const Dashbaord = createHomeStack(ROUTES.TABS_DASHBOARD)
export const Timetracking = createHomeStack(ROUTES.TIME_TRACKING_OVERVIEW)
export const Add = createHomeStack(ROUTES.TABS_ADD)
export const Search = createHomeStack(ROUTES.TABS_SEARCH)

const Contacts = createHomeStack(ROUTES.MENU_CONTACTS_OVERVIEW)
const Companies = createHomeStack(ROUTES.MENU_COMPANIES_OVERVIEW)
const Meetings = createHomeStack(ROUTES.MENU_MEETINGS_OVERVIEW)
const Calls = createHomeStack(ROUTES.MENU_CALLS_OVERVIEW)
const Tasks = createHomeStack(ROUTES.MENU_TASKS_OVERVIEW)
const Deals = createHomeStack(ROUTES.MENU_DEALS_OVERVIEW)
const Invoices = createHomeStack(ROUTES.MENU_INVOICES_OVERVIEW)

export const Menu = createTabStack({
  [ROUTES.MENU_HOME]: homeScreens[ROUTES.MENU_HOME],
  [ROUTES.MENU_CONTACTS]: () => Contacts,
  [ROUTES.MENU_COMPANIES]: () => Companies,
  [ROUTES.MENU_MEETINGS]: () => Meetings,
  [ROUTES.MENU_CALLS]: () => Calls,
  [ROUTES.MENU_TASKS]: () => Tasks,
  [ROUTES.MENU_DEALS]: () => Deals,
  [ROUTES.MENU_INVOICES]: () => Invoices,
  [ROUTES.MENU_WORK_ORDERS_OVERVIEW]: homeScreens[ROUTES.MENU_WORK_ORDERS_OVERVIEW],
})

export const BusinessCardScanner = createModalStack(cardScannerScreens)
export const WorkOrdersDraft = createModalStack(workOrderScreens, { gestureEnabled: false })

import { createStackNavigator } from '@react-navigation/stack'
import { ROUTES } from '@/core/navigation/routes'
import { screenLayout } from '@/shell/navigators/ScreenLayout'
import { registerScreens, type RouterOverride, screenOptions, type Screens } from '@/shell/navigators/stackKit'
import { homeScreens, recordScreens } from '@/shell/screens'

/**
 * A link from elsewhere opens a stack directly on one of its other screens. The stack's first screen then lies below it,
 * so that the way back is the usual one.
 */
const withFirstScreenBelow =
  (first: string): RouterOverride =>
  (original) => ({
    getRehydratedState(state, options) {
      // Only a state that is a link's own is missing something: a complete one is the user's history.
      if (state.stale === false || state.routes[0]?.name === first) return original.getRehydratedState(state, options)
      const { index: _top, ...rest } = state
      return original.getRehydratedState({ ...rest, routes: [{ name: first }, ...state.routes] }, options)
    },
    // A press on the open tab leads to its first screen. Where that has come up over a form, it leads back to the form.
    getStateForAction(state, action, options) {
      const isOverOthers = state.index > 0 && state.routes[state.index]?.name === first
      const way = action.type === 'POP_TO_TOP' && isOverOthers ? { ...action, type: 'GO_BACK' } : action
      return original.getStateForAction(state, way, options)
    },
  })

/** A stack inside the tabs: its own screens, and every record that a link may lead to. */
function createTabStack(screens: Screens) {
  const Stack = createStackNavigator()
  const [first = ''] = Object.keys(screens)
  const keepFirstScreen = withFirstScreenBelow(first)
  return function TabStack() {
    return (
      <Stack.Navigator screenLayout={screenLayout} screenOptions={screenOptions} UNSTABLE_router={keepFirstScreen}>
        {registerScreens(Stack, { ...screens, ...recordScreens })}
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

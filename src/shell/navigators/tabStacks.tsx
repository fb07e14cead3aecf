import { createStackNavigator } from '@react-navigation/stack'
import type { AreaOverview, AreaStack } from '@/core/navigation/params'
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

function createArea(first: AreaOverview) {
  const Area = createHomeStack(first)
  return () => Area
}

export const Menu = createTabStack({
  [ROUTES.MENU_HOME]: homeScreens[ROUTES.MENU_HOME],
  [ROUTES.MENU_CONTACTS]: createArea(ROUTES.MENU_CONTACTS_OVERVIEW),
  [ROUTES.MENU_COMPANIES]: createArea(ROUTES.MENU_COMPANIES_OVERVIEW),
  [ROUTES.MENU_MEETINGS]: createArea(ROUTES.MENU_MEETINGS_OVERVIEW),
  [ROUTES.MENU_CALLS]: createArea(ROUTES.MENU_CALLS_OVERVIEW),
  [ROUTES.MENU_TASKS]: createArea(ROUTES.MENU_TASKS_OVERVIEW),
  [ROUTES.MENU_DEALS]: createArea(ROUTES.MENU_DEALS_OVERVIEW),
  [ROUTES.MENU_INVOICES]: createArea(ROUTES.MENU_INVOICES_OVERVIEW),
  [ROUTES.MENU_WORK_ORDERS_OVERVIEW]: homeScreens[ROUTES.MENU_WORK_ORDERS_OVERVIEW],
} satisfies Screens & Record<AreaStack, unknown>)

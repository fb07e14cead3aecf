import type { NavigationAction, NavigationContainerRef, NavigationState } from '@react-navigation/native'
import { valueKey } from '@/core/kit/byValue'
import type { ModalOfSteps, ParamsOf, Route, RouteArguments, ScreenProps } from '@/core/navigation/params'
import { type RouteName, ROUTES } from '@/core/navigation/routes'

type Container = NavigationContainerRef<Record<string, object | undefined>>

/** The app's one navigation container; empty while the shell isn't mounted. The shell binds it: `ref={navigationRef}`. */
export const navigationRef: { current: Container | null } = { current: null }

// The library's action creators come with its views, which flows have no use for: its actions are written out here.
const send = (action: NavigationAction): void => navigationRef.current?.dispatch(action)

type Navigator = NavigationState | undefined

const rootNavigator = (): Navigator =>
  navigationRef.current?.isReady() ? navigationRef.current.getRootState() : undefined

// Every state below the root's is a whole one too, whatever the library's types say.
const navigatorIn = (route?: NavigationState['routes'][number]) => route?.state as Navigator

/** The navigators that lead to a route's current screen, the innermost first. */
function chainIn(route?: NavigationState['routes'][number]): NavigationState[] {
  const navigator = navigatorIn(route)
  return navigator ? [...chainIn(navigator.routes[navigator.index]), navigator] : []
}

/** The modals that are open, the lowest first, and the stack of the tab that the user is in, below them. */
export function openScreens() {
  const [main, ...modals] = rootNavigator()?.routes ?? []
  return { modals, tab: chainIn(main)[0] }
}

/** The navigator nearest to the user that has such a screen. A modal in front hides it, but isn't in its way. */
function navigatorWith(routeName: string): Navigator {
  const root = rootNavigator()
  const chains = root ? [...[...root.routes].reverse().flatMap(chainIn), root] : []
  return chains.find(({ routeNames }) => routeNames.includes(routeName))
}

/** The navigator in which this screen lies, wherever that is. */
const navigatorOf = (key: string, navigator: Navigator): Navigator =>
  navigator?.routes.some((route) => route.key === key)
    ? navigator
    : navigator?.routes.map((route) => navigatorOf(key, navigatorIn(route))).find(Boolean)

/** The action that takes a route out of its stack. A stack's only screen takes the stack with it. */
function closing(key: string, navigator: Navigator, ifAlone?: NavigationAction): NavigationAction | undefined {
  if (!navigator) return undefined
  for (const route of navigator.routes) {
    const own = navigator.type === 'stack' ? { type: 'GO_BACK', source: route.key, target: navigator.key } : undefined
    const action = navigator.routes.length > 1 ? own : ifAlone
    const found = route.key === key ? action : closing(key, navigatorIn(route), action)
    if (found) return found
  }
  return undefined
}

/**
 * Moves between screens for flows, and for callbacks that are handed around. Without a container nothing happens. The user
 * may have opened something else since a flow or a save began: so nothing here closes a screen that it isn't given.
 */
export const navigationService = {
  /**
   * Opens a new screen, also of a route that is open already: what is typed in that one is about something else. Only the
   * very same screen isn't opened again while it lies on top. Callbacks don't count: each press makes new ones.
   */
  open: ({ routeName, params }: Route): void => {
    const stack = navigatorWith(routeName)
    const top = stack?.routes[stack.index]
    if (top?.name === routeName && valueKey(top.params) === valueKey(params)) return
    send({ type: 'PUSH', payload: { name: routeName, params }, target: stack?.key })
  },

  /** Opens a step of a modal that has several. The modal opens with it, unless it is open already. */
  openStep: (modal: ModalOfSteps, step: Route): void => {
    const inside = { screen: step.routeName, params: step.params }
    navigationService.open(navigatorWith(step.routeName) ? step : ({ routeName: modal, params: inside } as Route))
  },

  /** Shows the menu's tab, with this record on top of what is there. The other tabs stay as they are. */
  openInMenu: (record: Route): void => {
    navigationService.navigate(ROUTES.TABS_MENU)
    if (navigatorWith(record.routeName)) return navigationService.open(record)
    // Nobody has been in that tab yet. Its stack is only made now, and starts with the record above the menu.
    const inside = { screen: record.routeName, params: record.params } as ScreenProps<typeof ROUTES.TABS_MENU>
    navigationService.navigate(ROUTES.TABS_MENU, inside)
  },

  /** Closes the screen with this key, wherever it lies. A screen gets its own by `useCloseScreen`. */
  close: (key: string): void => {
    const action = closing(key, rootNavigator())
    if (action) send(action)
  },

  /**
   * What the modal around this screen was opened for is done: it closes, with all its steps and the quick add that led to
   * it, and the tabs show what comes next. One that lies over another form only closes: what is typed there comes next.
   */
  finish: (key: string, showNext: () => void): void => {
    const { modals } = openScreens()
    const place = modals.findIndex((modal) => modal.key === key || navigatorOf(key, navigatorIn(modal)))
    const below = modals.slice(0, Math.max(place, 0))
    if (below.every(({ name }) => name === ROUTES.MODALS_ADD)) {
      showNext()
      for (const quickAdd of below) navigationService.close(quickAdd.key)
    }
    navigationService.close(modals[place]?.key ?? key)
  },

  /** The key of the open screen of this route. For a modal of steps and what is in it: there is one at a time. */
  keyOf: (routeName: RouteName): string | undefined =>
    navigatorWith(routeName)?.routes.findLast(({ name }) => name === routeName)?.key,

  /** Whether the screen with this key is still there, in front or below others. */
  isOpen: (key: string): boolean => {
    const root = rootNavigator()
    return !root || navigatorOf(key, root) !== undefined
  },

  /** Puts another screen in the place of the current one, or of the one with this key, wherever that lies. */
  replace: ({ routeName, params }: Route, key?: string): void => {
    const place = key === undefined ? {} : { source: key, target: navigatorOf(key, rootNavigator())?.key }
    send({ type: 'REPLACE', payload: { name: routeName, params }, ...place })
  },

  /** Gives an open screen further parameters. It stays as it is otherwise. */
  setParams: (key: string, params: object): void => send({ type: 'SET_PARAMS', payload: { params }, source: key }),

  /** Closes the current screen: the phone's back button. */
  back: (): void => {
    if (navigationRef.current?.canGoBack()) send({ type: 'GO_BACK' })
  },

  /**
   * Shows a tab, an overview or a gate, which stays the same screen. Names a screen inside nested navigators by `screen`
   * and `params` in the parameters. Another tab comes up below the modals that are open.
   */
  navigate: (...[routeName, params]: RouteArguments): void => {
    const navigator = navigatorWith(routeName)
    const type = navigator?.type === 'tab' ? 'JUMP_TO' : 'NAVIGATE'
    send({ type, payload: { name: routeName, params, pop: true }, target: navigator?.key })
  },

  /** The name of the deepest current route. */
  getCurrentRoute: (): string | undefined => {
    const container = navigationRef.current
    return container?.isReady() ? container.getCurrentRoute()?.name : undefined
  },

  /** What the screen that the user sees was opened with, if it is one of this route. */
  getParamsInView: <Name extends RouteName>(routeName: Name): ParamsOf<Name> | undefined => {
    const route = navigationRef.current?.isReady() ? navigationRef.current.getCurrentRoute() : undefined
    // Screens are opened only with the parameters of their route.
    return route?.name === routeName ? (route.params as ParamsOf<Name>) : undefined
  },
}

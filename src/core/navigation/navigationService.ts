import type { NavigationAction, NavigationContainerRef, NavigationState } from '@react-navigation/native'
import { valueKey } from '@/core/kit/byValue'
import type { ParamsOf, Route, RouteArguments } from '@/core/navigation/params'
import type { RouteName } from '@/core/navigation/routes'

type Container = NavigationContainerRef<Record<string, object | undefined>>

/** The app's one navigation container; empty while the shell isn't mounted. The shell binds it: `ref={navigationRef}`. */
export const navigationRef: { current: Container | null } = { current: null }

// The library's action creators come with its views, which flows have no use for: its actions are written out here.
export const send = (action: NavigationAction): void => navigationRef.current?.dispatch(action)

type Navigator = NavigationState | undefined

const rootNavigator = (): Navigator =>
  navigationRef.current?.isReady() ? navigationRef.current.getRootState() : undefined

// Every state below the root's is a whole one too, whatever the library's types say.
const navigatorIn = (route?: NavigationState['routes'][number]) => route?.state as Navigator

function innermost(navigator: Navigator): Navigator {
  const inner = navigatorIn(navigator?.routes[navigator.index])
  return inner ? innermost(inner) : navigator
}

/** The modals that are open, the lowest first, and the stack of the tab that the user is in, below them. */
export function openScreens() {
  const [main, ...modals] = rootNavigator()?.routes ?? []
  return { modals, tab: innermost(navigatorIn(main)) }
}

/** The stack nearest to the user that has such screens. A modal in front hides one, but doesn't stand in its way. */
function stackWith(routeName: string) {
  const root = rootNavigator()
  const inFront = (route?: NavigationState['routes'][number]): NavigationState[] => {
    const navigator = navigatorIn(route)
    return navigator ? [...inFront(navigator.routes[navigator.index]), navigator] : []
  }
  const navigators = root ? [...[...root.routes].reverse().flatMap(inFront), root] : []
  return navigators.find(({ type, routeNames }) => type === 'stack' && routeNames.includes(routeName))
}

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

/** Moves between screens for flows, and for callbacks that are handed around. Without a container nothing happens. */
export const navigationService = {
  /**
   * Opens a new screen, also of a route that is open already: what is typed in that one is about something else. Only the
   * very same screen isn't opened again while it lies on top. Callbacks don't count: each press makes new ones.
   */
  open: ({ routeName, params }: Route): void => {
    const stack = stackWith(routeName)
    const top = stack?.routes[stack.index]
    const isOpen = top?.name === routeName && valueKey(top.params) === valueKey(params)
    if (stack && !isOpen) send({ type: 'PUSH', payload: { name: routeName, params }, target: stack.key })
  },

  /** Opens another screen on top, also of a route that is open already. */
  push: ({ routeName, params }: Route): void => send({ type: 'PUSH', payload: { name: routeName, params } }),

  popToTop: (): void => send({ type: 'POP_TO_TOP' }),

  /** Closes the current screen, whatever it is called with: it often stands where a callback gets the saved record's id. */
  back: (..._ignored: readonly unknown[]): void => {
    if (navigationRef.current?.canGoBack()) send({ type: 'GO_BACK' })
  },

  /** Closes the screen with this key, wherever it lies. A screen gets its own by `useCloseScreen`. */
  close: (key: string): void => {
    const action = closing(key, rootNavigator())
    if (action) send(action)
  },

  /** Closes so many modals from the top, each with all its steps. */
  closeModals: (count: number): void => {
    if (count > 0) send({ type: 'POP', payload: { count }, target: rootNavigator()?.key })
  },

  /**
   * Makes the named screen the current one, in whichever navigator it stands: an open one comes back with these
   * parameters. The library's plain `navigate` doesn't look into the navigators below, its deprecated one does.
   */
  DEPRECATED_navigate: ({ routeName, params }: Route): void =>
    send({ type: 'NAVIGATE_DEPRECATED', payload: { name: routeName, params } }),

  /** Names a screen inside nested navigators by `screen` and `params` in the parameters. */
  navigate: (...[routeName, params]: RouteArguments): void =>
    send({ type: 'NAVIGATE', payload: { name: routeName, params, pop: true } }),

  pop: (count = 1): void => send({ type: 'POP', payload: { count } }),

  replace: ({ routeName, params }: Route): void => send({ type: 'REPLACE', payload: { name: routeName, params } }),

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

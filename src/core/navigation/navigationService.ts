import type { NavigationAction, NavigationContainerRef } from '@react-navigation/native'
import type { RouteName } from '@/core/navigation/routes'

export interface Route {
  routeName: RouteName
  params?: object
}

type Container = NavigationContainerRef<Record<string, object | undefined>>

/** The app's one navigation container; empty while the shell isn't mounted. The shell binds it: `ref={navigationRef}`. */
export const navigationRef: { current: Container | null } = { current: null }

// The library's action creators come with its views, which flows have no use for: its actions are written out here.
const send = (action: NavigationAction): void => navigationRef.current?.dispatch(action)

/** Moves between screens for flows, and for callbacks that are handed around. Without a container nothing happens. */
export const navigationService = {
  /** Opens another screen on top, also of a route that is open already. */
  push: ({ routeName, params }: Route): void => send({ type: 'PUSH', payload: { name: routeName, params } }),

  popToTop: (): void => send({ type: 'POP_TO_TOP' }),

  /** Closes the current screen, whatever it is called with: it often stands where a callback gets the saved record's id. */
  back: (..._ignored: readonly unknown[]): void => {
    if (navigationRef.current?.canGoBack()) send({ type: 'GO_BACK' })
  },

  /**
   * Makes the named screen the current one, in whichever navigator it stands: an open one comes back with these
   * parameters. The library's plain `navigate` doesn't look into the navigators below, its deprecated one does.
   */
  DEPRECATED_navigate: ({ routeName, params }: Route): void =>
    send({ type: 'NAVIGATE_DEPRECATED', payload: { name: routeName, params } }),

  /** Names a screen inside nested navigators by `screen` and `params` in the parameters. */
  navigate: (routeName: RouteName, params?: object): void =>
    send({ type: 'NAVIGATE', payload: { name: routeName, params, pop: true } }),

  pop: (count = 1): void => send({ type: 'POP', payload: { count } }),

  replace: ({ routeName, params }: Route): void => send({ type: 'REPLACE', payload: { name: routeName, params } }),

  /** The name of the deepest current route. */
  getCurrentRoute: (): string | undefined => {
    const container = navigationRef.current
    return container?.isReady() ? container.getCurrentRoute()?.name : undefined
  },
}

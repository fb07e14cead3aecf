import { CommonActions, type NavigationContainerRef, StackActions } from '@react-navigation/native'
import type { RouteName } from '@/core/navigation/routes'

export type RouteParams = object

export interface Route {
  routeName: RouteName
  params?: RouteParams
}

type Container = NavigationContainerRef<Record<string, object | undefined>>

/** The app's one navigation container; empty while the shell isn't mounted. The shell binds it: `ref={navigationRef}`. */
export const navigationRef: { current: Container | null } = { current: null }

/** Moves between screens for flows, and for callbacks that are handed around. Without a container nothing happens. */
export const navigationService = {
  /** Opens another screen on top, also of a route that is open already. */
  push: ({ routeName, params }: Route): void => navigationRef.current?.dispatch(StackActions.push(routeName, params)),

  popToTop: (): void => navigationRef.current?.dispatch(StackActions.popToTop()),

  /** Closes the current screen, whatever it is called with: it often stands where a callback gets the saved record's id. */
  back: (..._ignored: readonly unknown[]): void => {
    const container = navigationRef.current
    if (container?.canGoBack()) container.dispatch(CommonActions.goBack())
  },

  /**
   * Makes the named screen the current one, in whichever navigator it stands: an open one comes back with these
   * parameters. The library's plain `navigate` doesn't look into the navigators below, its deprecated one does.
   */
  DEPRECATED_navigate: ({ routeName, params }: Route): void =>
    navigationRef.current?.dispatch(CommonActions.navigateDeprecated(routeName, params)),

  /** Names a screen inside nested navigators by `screen` and `params` in the parameters. */
  navigate: (routeName: RouteName, params?: RouteParams): void =>
    navigationRef.current?.dispatch(CommonActions.navigate({ name: routeName, params, pop: true })),

  pop: (count?: number): void => navigationRef.current?.dispatch(StackActions.pop(count)),

  replace: ({ routeName, params }: Route): void =>
    navigationRef.current?.dispatch(StackActions.replace(routeName, params)),

  /** The name of the deepest current route. */
  getCurrentRoute: (): string | undefined => {
    const container = navigationRef.current
    return container?.isReady() ? container.getCurrentRoute()?.name : undefined
  },
}

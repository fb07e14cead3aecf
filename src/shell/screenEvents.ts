import type { Action } from 'redux'
import { screenWillAppear, screenWillDisappear } from '@/core/navigation/events'

interface CurrentRoute {
  name: string
  params?: object
}

/**
 * Tells the flows which screen the user sees. A change that keeps the route's name, such as a second contact on top of
 * the first, is none: the screen itself loads what it shows then.
 */
export function createScreenEvents(dispatch: (action: Action) => unknown) {
  let previous: string | undefined
  return {
    /** The app's first screen: nobody waits for it. */
    start: (route?: CurrentRoute) => {
      previous = route?.name
    },
    change: (route?: CurrentRoute) => {
      const prevRouteName = previous
      previous = route?.name
      if (!route?.name || route.name === prevRouteName) return
      dispatch(screenWillDisappear({ routeName: prevRouteName }))
      const params = route.params as Record<string, unknown> | undefined
      dispatch(screenWillAppear({ routeName: route.name, params, prevRouteName }))
    },
  }
}

import type { Action } from 'redux'
import { countRenewals, leaveWritesBehind, watchRenewals } from '@/core/kit/writes'
import { screenIsOutdated, screenWillAppear, screenWillDisappear } from '@/core/navigation/events'

interface CurrentRoute {
  key?: string
  name: string
  params?: object
}

/**
 * Tells the flows which screen the user sees. A change that keeps the route's name, such as a second contact on top of
 * the first, is none: the screen itself loads what it shows then.
 */
export function createScreenEvents(dispatch: (action: Action) => unknown) {
  let previous: CurrentRoute | undefined
  return {
    /** The app's first screen: nobody waits for it. */
    start: (route?: CurrentRoute) => {
      previous = route
    },
    change: (route?: CurrentRoute) => {
      const prevRouteName = previous?.name
      if (route?.key !== previous?.key) leaveWritesBehind()
      previous = route
      if (!route?.name || route.name === prevRouteName) return
      dispatch(screenWillDisappear({ routeName: prevRouteName }))
      const params = route.params as Record<string, unknown> | undefined
      dispatch(screenWillAppear({ routeName: route.name, params, prevRouteName }))
    },
    /** Passes renewals on to the flows of the screen in front. Gives the way to stop. */
    watchRenewals: () => {
      let told = countRenewals()
      return watchRenewals(() => {
        if (told === countRenewals()) return
        told = countRenewals()
        if (previous) dispatch(screenIsOutdated({ routeName: previous.name }))
      })
    },
  }
}

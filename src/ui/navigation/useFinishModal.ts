/*
 * Passes the route's key and the next step to the navigation service; outside any route there is
 * nothing to finish, so the step runs at once.
 */
import { NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import { navigationService } from '@/core/navigation/navigationService'

/** `navigationService.finish` for the modal around the component. */
export function useFinishModal(): (showNext: () => void) => void {
  const key = useContext(NavigationRouteContext)?.key
  return useCallback((showNext) => (key ? navigationService.finish(key, showNext) : showNext()), [key])
}

import { NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'

/** Puts another screen in the place of the one around the component, also when that lies below others by now. */
export function useReplaceScreen(): (route: Route) => void {
  const key = useContext(NavigationRouteContext)?.key
  return useCallback((route) => navigationService.replace(route, key), [key])
}

import { NavigationRouteContext, type NavigationState, type PartialState } from '@react-navigation/native'
import { useCallback, useContext, useEffect, useRef } from 'react'
import { navigationRef } from '@/core/navigation/navigationService'

const holds = (state: NavigationState | PartialState<NavigationState> | undefined, key: string): boolean =>
  state?.routes.some((route) => route.key === key || holds(route.state, key)) ?? false

/**
 * Gives a way to ask later whether the screen around the component is still open, in front or below others. It is closed
 * from the moment the user leaves it, although it stays mounted while it slides away.
 */
export function useIsScreenOpen(): () => boolean {
  const key = useContext(NavigationRouteContext)?.key
  const isMounted = useRef(true)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])
  return useCallback(() => {
    const state = key && navigationRef.current?.isReady() ? navigationRef.current.getRootState() : undefined
    return isMounted.current && (!key || !state || holds(state, key))
  }, [key])
}

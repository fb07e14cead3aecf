import { NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext, useEffect, useRef } from 'react'
import { navigationService } from '@/core/navigation/navigationService'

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
  return useCallback(() => isMounted.current && (!key || navigationService.isOpen(key)), [key])
}

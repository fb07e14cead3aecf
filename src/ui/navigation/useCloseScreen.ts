import { NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import { navigationService } from '@/core/navigation/navigationService'

/**
 * Closes the screen around the component and no other: also when another lies over it by now, and only once, however
 * often it is called.
 */
export function useCloseScreen(): () => void {
  const key = useContext(NavigationRouteContext)?.key
  return useCallback(() => (key ? navigationService.close(key) : navigationService.back()), [key])
}

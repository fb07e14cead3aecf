import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext, useSyncExternalStore } from 'react'

/** Whether the screen around the component is the one that the user sees. Outside of any screen always true. */
export function useIsScreenInFront(): boolean {
  const navigation = useContext(NavigationContext)
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)]
      return () => stops.forEach((stop) => stop?.())
    },
    [navigation],
  )
  const read = () => navigation?.isFocused() ?? true
  return useSyncExternalStore(subscribe, read, read)
}

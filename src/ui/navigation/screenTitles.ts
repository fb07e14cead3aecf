import { NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext, useEffect } from 'react'

const titles = new Map<string, string>()

/** Every header tells what its screen is called, for a message that is shown when the screen has gone. */
export function useScreenTitle(...parts: readonly (string | null | undefined)[]) {
  const key = useContext(NavigationRouteContext)?.key
  const title = parts.filter(Boolean).join(', ')
  useEffect(() => {
    if (!key || !title) return
    titles.set(key, title)
    return () => void titles.delete(key)
  }, [key, title])
}

export function useGetScreenTitle(): () => string | undefined {
  const key = useContext(NavigationRouteContext)?.key
  return useCallback(() => (key ? titles.get(key) : undefined), [key])
}

import { type ComponentType, useEffect, useState } from 'react'
import type { ScreenSource } from '@/shell/navigators/lazy'

/** Draws a route's screen, with the route's parameters as props. */
export function ScreenHost({ source, params }: { source: ScreenSource<ComponentType<object>>; params?: object }) {
  const [{ Screen }, setLoaded] = useState(() => ({ Screen: source() }))
  useEffect(() => {
    if (Screen instanceof Promise) void Screen.then((loaded) => setLoaded({ Screen: loaded }))
  }, [Screen])
  return Screen instanceof Promise ? null : <Screen {...params} />
}

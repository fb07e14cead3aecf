import { useEffect } from 'react'
import { setStatusBar } from '@/platform/statusBar'
import { useIsScreenInFront } from './useIsScreenInFront'

/** The status bar's look while the screen around the component is the one that the user sees. Without a colour it stays. */
export function useScreenStatusBar(color: string | undefined, style: 'light' | 'dark') {
  const isInFront = useIsScreenInFront()
  useEffect(() => {
    if (isInFront && color) setStatusBar({ color, style })
  }, [isInFront, color, style])
}

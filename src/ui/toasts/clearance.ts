import { useEffect, useSyncExternalStore } from 'react'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

const bars = new Set<{ height: number }>()
const listeners = new Set<() => void>()

const tell = () => listeners.forEach((listener) => listener())

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Keeps toasts off a bar of buttons at the screen's lower edge, for as long as the screen is in front. */
export function useToastClearance(height: number) {
  const isInFront = useIsScreenInFront()
  useEffect(() => {
    if (!isInFront) return
    const bar = { height }
    bars.add(bar)
    tell()
    return () => {
      bars.delete(bar)
      tell()
    }
  }, [height, isInFront])
}

/** How far above the lower edge the toasts stand. */
export const useToastBottom = () =>
  useSyncExternalStore(subscribe, () => Math.max(0, ...Array.from(bars, ({ height }) => height)))

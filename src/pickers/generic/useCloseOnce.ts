import { useCallback, useEffect, useRef } from 'react'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** A picker takes presses while it slides away. Only the first way out counts, and none after the system's back. */
export function useCloseOnce() {
  const closeScreen = useCloseScreen()
  const isInFront = useIsScreenInFront()
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = isInFront
  }, [isInFront])

  return useCallback(
    ({ before, after }: { before?: () => void; after?: () => void } = {}) => {
      if (!isOpen.current) return
      isOpen.current = false
      before?.()
      closeScreen()
      after?.()
    },
    [closeScreen],
  )
}

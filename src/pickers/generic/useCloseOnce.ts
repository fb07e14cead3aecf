import { useCallback, useEffect, useRef } from 'react'
import { navigationService } from '@/core/navigation/navigationService'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/**
 * A picker takes presses while it slides away, and going back a second time would close the form below it. Only the first
 * way out counts, and none after the system's back.
 */
export function useCloseOnce() {
  const isInFront = useIsScreenInFront()
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = isInFront
  }, [isInFront])

  return useCallback(({ before, after }: { before?: () => void; after?: () => void } = {}) => {
    if (!isOpen.current) return
    isOpen.current = false
    before?.()
    navigationService.back()
    after?.()
  }, [])
}

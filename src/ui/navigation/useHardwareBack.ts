import { useLayoutEffect } from 'react'
import { onHardwareBack } from '@/platform/hardwareBack'
import { useLatest } from '@/ui/kit/useLatest'

/** Hears the phone's back button while the component is there. The handler says whether it has dealt with the press. */
export function useHardwareBack(handler: () => boolean) {
  const latest = useLatest(handler)
  // What has left the screen would otherwise still take a press that follows at once.
  useLayoutEffect(() => onHardwareBack(() => latest.current()), [latest])
}

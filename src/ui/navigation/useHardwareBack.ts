import { useEffect } from 'react'
import { onHardwareBack } from '@/platform/hardwareBack'
import { useLatest } from '@/ui/kit/useLatest'

/** Hears the phone's back button while the component is there. The handler says whether it has dealt with the press. */
export function useHardwareBack(handler: () => boolean) {
  const latest = useLatest(handler)
  useEffect(() => onHardwareBack(() => latest.current()), [latest])
}

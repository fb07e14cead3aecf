import { useHardwareBack } from './useHardwareBack'
import { useIsScreenInFront } from './useIsScreenInFront'

/** Takes over the phone's back button, but only while the screen around the component is the one that the user sees. */
export function useBackInFront(onBack: () => void) {
  const isInFront = useIsScreenInFront()
  useHardwareBack(() => {
    if (isInFront) onBack()
    return isInFront
  })
}
